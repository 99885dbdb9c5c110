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
/** Should a browser not tell of the camera's pictures. */
const LONGEST_WAIT = 1000;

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
  #askedAgainAt = 0;

  constructor(private readonly choice?: CameraChoice) {
    super({ isLightOn: false, isPaused: false, isHeld: false });
  }

  /** Asks for the camera, but never again by itself after a refusal. */
  open(): void {
    this.#isNeeded = true;
    this.goOn();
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

  /** Looks for another code. The last one doesn't count while it stays where it is. */
  goOn(): void {
    this.emit({ isPaused: false });
  }

  scanAgain = (): void => {
    this.#askedAgainAt = performance.now();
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
      await nextPicture(video);
      if (!isWatching || video.readyState < video.HAVE_CURRENT_DATA) return;
      const takenAt = performance.now();
      const codes = await readCodes(video);
      if (!isWatching || takenAt < this.#askedAgainAt) return;
      this.#codes.see(codes.map(({ rawValue }) => rawValue));
      const text = aimedAt(codes, frameIn(video, frame), format);
      if (text !== undefined && this.#codes.accepts(text)) {
        // What was said of the last code isn't true of this one.
        messenger.passSnackbar();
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

/** Until there is one, a video that was paused still shows what the camera saw before. */
const nextPicture = (video: HTMLVideoElement) =>
  new Promise<unknown>((resolve) => {
    video.requestVideoFrameCallback(resolve);
    setTimeout(resolve, LONGEST_WAIT);
  });
