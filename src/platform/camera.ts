import { isRefusedForGood, noteAnswer } from './permissions';

/** A camera, from the moment it shows a picture. */
export interface Camera {
  stream: MediaStream;
  /** Absent where the camera has no light. */
  setLight?: (isOn: boolean) => Promise<void>;
  close: () => void;
}

/**
 * Why there is no picture: it can be asked for again, the customer must change the browser's own settings first, the
 * camera is busy or broken, or there is none.
 */
export type CameraRefusal = 'denied' | 'permanentlyDenied' | 'busy' | 'missing';

/** Which camera, and how fine a picture. The phone gives the nearest that it has. */
export type CameraChoice = { facingMode: 'user' | 'environment'; width: number; height: number };

const FOR_CODES: CameraChoice = { facingMode: 'environment', width: 960, height: 720 };

/** Asks for the camera where that is needed. */
export async function openCamera(video = FOR_CODES): Promise<Camera | CameraRefusal> {
  if (!navigator.mediaDevices) return 'missing';
  let stream: MediaStream;
  try {
    stream = await navigator.mediaDevices.getUserMedia({ video });
  } catch (error) {
    const { name } = error as Error;
    if (name === 'NotFoundError') return 'missing';
    if (name !== 'NotAllowedError') return 'busy';
    const isForGood = await isRefusedForGood('camera');
    noteAnswer('camera', 'denied');
    return isForGood ? 'permanentlyDenied' : 'denied';
  }
  noteAnswer('camera', 'granted');
  const [track] = stream.getVideoTracks();
  const { torch } = (track?.getCapabilities?.() ?? {}) as { torch?: boolean };
  return {
    stream,
    ...(torch && {
      setLight: (isOn) => track?.applyConstraints({ advanced: [{ torch: isOn } as object] }) as Promise<void>,
    }),
    close: () => {
      for (const open of stream.getTracks()) open.stop();
    },
  };
}

/** Enough to read a document, and little enough for a slow network. */
const LONGEST_SIDE = 1600;

/** What the camera shows, or a chosen picture, as a JPEG in a "data:" address; nothing for what is no picture. */
export async function photoOf(source: HTMLVideoElement | Blob): Promise<string | undefined> {
  const picture = await createImageBitmap(source).catch(() => undefined);
  if (!picture) return undefined;
  const scale = Math.min(1, LONGEST_SIDE / Math.max(picture.width, picture.height));
  const canvas = document.createElement('canvas');
  canvas.width = Math.ceil(picture.width * scale);
  canvas.height = Math.ceil(picture.height * scale);
  canvas.getContext('2d')?.drawImage(picture, 0, 0, canvas.width, canvas.height);
  picture.close();
  return canvas.toDataURL('image/jpeg', 0.8);
}
