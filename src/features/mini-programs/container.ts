import { connect, type Methods, WindowMessenger } from 'penpal';
import { FRAME_RIGHTS, PARTNER_ACCESS } from '@/design/page/web-frame';
import styles from './container.module.css';
import type { Program } from './launch';

/** What a program may want to hear. It needn't listen. */
type Listener = { miniToFront(program: { appId: string }): void; appToFront(): void };

const TIME_TO_START = 30_000;
/** By then no browser waits for an answer any more. */
const LONGEST_LOAD = 10 * 60_000;

/**
 * Fails when the program's server keeps silent, or its page does once that has loaded. How much comes in between, only
 * the browser knows.
 */
const silenceOf = (frame: HTMLIFrameElement) =>
  new Promise<never>((_, reject) => {
    // What comes from another origin can't be looked into. Until then, an empty page of the app's own is there.
    const hasAnswered = () => frame.contentDocument === null;
    let timer = setTimeout(() => {
      if (!hasAnswered()) return reject();
      timer = setTimeout(reject, LONGEST_LOAD);
    }, TIME_TO_START);
    frame.addEventListener('load', () => {
      clearTimeout(timer);
      timer = setTimeout(reject, TIME_TO_START);
    });
  });

/**
 * A running program. Its frame stands outside the router's pages, because a frame that is moved or drawn anew starts
 * again. Only that frame is answered, and only while it shows a page of the program's own origin.
 */
export class Container {
  /** The program has connected; rejected when it doesn't. */
  readonly started: Promise<unknown>;
  readonly #frame = document.createElement('iframe');
  readonly #connection;

  constructor(
    readonly program: Program,
    methods: Methods,
  ) {
    const frame = this.#frame;
    frame.setAttribute('sandbox', FRAME_RIGHTS);
    frame.allow = PARTNER_ACCESS;
    frame.referrerPolicy = 'no-referrer';
    frame.className = styles.frame ?? '';
    frame.title = program.name;
    frame.inert = true;
    frame.src = program.url;
    const silence = silenceOf(frame);
    document.body.append(frame);
    this.#connection = connect<Listener>({
      messenger: new WindowMessenger({
        remoteWindow: frame.contentWindow as Window,
        allowedOrigins: [new URL(program.url).origin],
      }),
      methods,
    });
    this.started = Promise.race([this.#connection.promise, silence]);
  }

  get isShown(): boolean {
    return !this.#frame.inert;
  }

  /** Lays the program over an element at the foot of the screen. The answer hides it again. */
  showOver(place: HTMLElement): () => void {
    const follower = new ResizeObserver(() => {
      this.#frame.style.blockSize = `${place.offsetHeight}px`;
    });
    follower.observe(place);
    this.#frame.inert = false;
    this.#tell((program) => program.miniToFront({ appId: this.program.appId }));
    return () => {
      follower.disconnect();
      this.#frame.inert = true;
      this.#tell((program) => program.appToFront());
    };
  }

  #tell(news: (program: Listener) => unknown): void {
    this.#connection.promise.then(news).catch(() => {});
  }

  close(): void {
    this.#connection.destroy();
    this.#frame.remove();
  }
}
