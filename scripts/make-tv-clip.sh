#!/usr/bin/env bash
# Makes the sandbox's encrypted clip anew: 40 seconds, in five segments of picture and five of sound.
# Needs Linux and ffmpeg. The key is the one in sandbox/features/tv/clip.ts.
set -euo pipefail
clip="$(cd "$(dirname "$0")/.." && pwd)/sandbox/features/tv/clip"
work="$(mktemp -d)"
trap 'rm -r "$work"' EXIT

# The sun crosses the sky behind two hills that drift by.
ffmpeg -v error \
  -f lavfi -i "color=size=480x270:rate=15:duration=40,format=gbrp,geq=\
r='if(gt(Y,215+14*sin(X/60+T*PI/5)),28,if(gt(Y,180+20*sin(X/90+T*PI/10)),84,if(lt(hypot(X-T*14+40,Y-150+90*sin(T*PI/40)),30),255,min(255,70+Y))))':\
g='if(gt(Y,215+14*sin(X/60+T*PI/5)),14,if(gt(Y,180+20*sin(X/90+T*PI/10)),34,if(lt(hypot(X-T*14+40,Y-150+90*sin(T*PI/40)),30),233,30+Y*0.6)))':\
b='if(gt(Y,215+14*sin(X/60+T*PI/5)),36,if(gt(Y,180+20*sin(X/90+T*PI/10)),62,if(lt(hypot(X-T*14+40,Y-150+90*sin(T*PI/40)),30),184,110-Y*0.2)))'" \
  -f lavfi -i "aevalsrc='0.04*(sin(440*PI*t)+sin(660*PI*t))*sin(PI*t/4)^2':sample_rate=48000:duration=40" \
  -c:v libx264 -profile:v baseline -level 3.0 -pix_fmt yuv420p -crf 30 -g 120 -sc_threshold 0 \
  -c:a aac -b:a 16k "$work/clip.mp4"

rm -rf "$clip"
stream() { echo "in=$work/clip.mp4,stream=$1,init_segment=$clip/$1-0.mp4,segment_template=$clip/$1-\$Number\$.mp4"; }
npm install --silent --prefix "$work" shaka-packager
"$work/node_modules/shaka-packager/bin/packager-linux-x64" "$(stream video)" "$(stream audio)" --segment_duration 8 \
  --enable_raw_key_encryption --clear_lead 0 --protection_systems CommonSystem \
  --keys label=:key_id=7a1c0e5b9d3f4a62b8e1c4d7f0a39b56:key=3e8d51c7a90b46f2d15c7e83b4a6f019
rm -f "$clip"/*-6.mp4
