import { Cubit } from '@/core/cubit';
import { messenger } from '@/design/feedback/messenger';
import { S } from '@/l10n/texts';
import { type Camera, type CameraChoice, type CameraRefusal, openCamera } from '@/platform/camera';
import { aimedAt, frameIn, loadCodeReader, type ReadCodes } from '@/platform/code-reader';
import { ScannedOnce } from './scanned-once';

/** Between two looks at the picture: the phone has other things to do too. */
const REST = 120;
/** Until the reader's file is asked for again that got lost on the way. */
const RETRY = 3000;

type State = {
  camera?: Camera;
  refusal?: CameraRefusal;
  isLightOn: boolean;
  /** A code was taken: the picture stands still until the customer wants another one. */
  isPaused: boolean;
  /** The code that was taken last may still be there. It counts again after a tap. */
  isHeld: boolean;
};

interface Aim {
  video: HTMLVideoElement;
  frame: Element;
  format?: 'qr_code';
}

/** Holds the camera while it is needed, and takes each code that it sees once. */
export class ScanBloc extends Cubit<State> {
  readonly #codes = new ScannedOnce();
  #isNeeded = false;

  constructor(private readonly choice?: CameraChoice) {
    super({ isLightOn: false, isPaused: false, isHeld: false });
  }

  /** Asks for the camera, but never again by itself after a refusal. */
  open(): void {
    this.#isNeeded = true;
    this.emit({ isPaused: false });
    if (!this.state.refusal) void this.askPermission();
  }

  askPermission = async (): Promise<void> => {
    const camera = await openCamera(this.choice);
    if (typeof camera === 'string') this.emit({ refusal: camera });
    else if (!this.#isNeeded || this.state.camera) camera.close();
    else this.emit({ camera, refusal: undefined, isLightOn: false });
  };

  release(): void {
    this.#isNeeded = false;
    this.state.camera?.close();
    this.emit({ camera: undefined });
  }

  override close(): void {
    this.release();
    super.close();
  }

  scanAgain = (): void => {
    this.#codes.forget();
    this.emit({ isPaused: false, isHeld: false });
  };

  switchLight = async (): Promise<void> => {
    const isLightOn = !this.state.isLightOn;
    await this.state.camera?.setLight?.(isLightOn);
    this.emit({ isLightOn });
  };

  /** Looks for a code in the frame until the answer is called. */
  watch({ video, frame, format }: Aim, onScan: (text: string) => void): () => void {
    let isWatching = true;
    const look = async (readCodes: ReadCodes) => {
      if (video.readyState < video.HAVE_CURRENT_DATA) return;
      const codes = await readCodes(video);
      if (!isWatching) return;
      this.#codes.see(codes.map(({ rawValue }) => rawValue));
      const text = aimedAt(codes, frameIn(video, frame), format);
      if (text !== undefined && this.#codes.accepts(text)) {
        onScan(text);
        this.emit({ isPaused: true });
      }
      this.emit({ isHeld: this.#codes.isHeld });
    };
    const keepLooking = async () => {
      this.#codes.resume();
      let isTold = false;
      while (isWatching) {
        const readCodes = await loadCodeReader().catch(() => undefined);
        if (readCodes) await look(readCodes);
        else if (isWatching && !isTold) {
          isTold = true;
          messenger.showErrorSnackbar(S.noInternetException);
        }
        await new Promise((resolve) => setTimeout(resolve, readCodes ? REST : RETRY));
      }
    };
    void keepLooking();
    return () => {
      isWatching = false;
    };
  }
}
