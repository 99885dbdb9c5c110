import { readFileSync } from 'node:fs';

const RATE = 8000;

/** The address of a short chime, in place of a recorded voice: a WAV of one byte for each sample. */
export function chime(seconds = 2): string {
  const length = RATE * seconds;
  const wav = Buffer.alloc(44 + length);
  wav.write('RIFF', 0);
  wav.writeUInt32LE(36 + length, 4);
  wav.write('WAVEfmt ', 8);
  wav.writeUInt32LE(16, 16);
  wav.writeUInt16LE(1, 20);
  wav.writeUInt16LE(1, 22);
  wav.writeUInt32LE(RATE, 24);
  wav.writeUInt32LE(RATE, 28);
  wav.writeUInt16LE(1, 32);
  wav.writeUInt16LE(8, 34);
  wav.write('data', 36);
  wav.writeUInt32LE(length, 40);
  for (let i = 0; i < length; i++) {
    const time = i / RATE;
    const note = time % 1 < 0.5 ? 523 : 659;
    const loudness = 60 * Math.exp(-4 * (time % 0.5));
    wav[44 + i] = 128 + loudness * Math.sin(2 * Math.PI * note * time);
  }
  return `data:audio/wav;base64,${wav.toString('base64')}`;
}

/** The address of a short film, in place of a trailer. */
export const clip = () =>
  `data:video/webm;base64,${readFileSync(new URL('./clip.webm', import.meta.url)).toString('base64')}`;
