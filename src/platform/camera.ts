import { permissionStatus } from './permissions';

/** A camera, from the moment it shows a picture. */
export interface Camera {
  stream: MediaStream;
  /** Absent where the camera has no light. */
  setLight?: (isOn: boolean) => Promise<void>;
  close: () => void;
}

/**
 * Why there is no picture: it can be asked for again, the customer must change the browser's own settings first, or
 * there is no camera.
 */
export type CameraRefusal = 'denied' | 'permanentlyDenied' | 'missing';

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
    if (error instanceof DOMException && error.name === 'NotFoundError') return 'missing';
    return (await permissionStatus('camera'))?.state === 'denied' ? 'permanentlyDenied' : 'denied';
  }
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
