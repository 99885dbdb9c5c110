import { Cubit } from '@/core/cubit';
import { messenger } from '@/design/feedback/messenger';
import { S } from '@/l10n/texts';
import { type Camera, type CameraChoice, type CameraRefusal, openCamera } from '@/platform/camera';
import { loadCodeReader, type ReadCode } from '@/platform/code-reader';
import { ScannedOnce } from './scanned-once';

/** Between two looks at the picture: the phone has other things to do too. */
const REST = 120;

type State = {
  camera?: Camera;
  refusal?: CameraRefusal;
  isLightOn: boolean;
  /** A code was taken: the picture stands still until the customer wants another one. */
  isPaused: boolean;
};

/** Holds the camera while it is needed, and takes each code that it sees once. */
export class ScanBloc extends Cubit<State> {
  readonly #codes = new ScannedOnce();
  #isNeeded = false;

  constructor(private readonly choice?: CameraChoice) {
    super({ isLightOn: false, isPaused: false });
  }

  /** Asks for the camera, but never again by itself after a refusal. */
  open(): void {
    this.#isNeeded = true;
    this.#codes.resume();
    this.resumeCamera();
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

  resumeCamera = (): void => this.emit({ isPaused: false });

  switchLight = async (): Promise<void> => {
    const isLightOn = !this.state.isLightOn;
    await this.state.camera?.setLight?.(isLightOn);
    this.emit({ isLightOn });
  };

  /** Looks for codes in the video until the answer is called. */
  watch(video: HTMLVideoElement, onScan: (text: string) => void, format?: 'qr_code'): () => void {
    let isWatching = true;
    const look = async (readCode: ReadCode) => {
      while (isWatching) {
        const text = await readCode(video, format);
        if (isWatching && text !== undefined && this.#codes.accepts(text)) {
          onScan(text);
          this.emit({ isPaused: true });
        }
        await new Promise((resolve) => setTimeout(resolve, REST));
      }
    };
    loadCodeReader().then(look, () => messenger.showErrorSnackbar(S.noInternetException));
    return () => {
      isWatching = false;
    };
  }
}
