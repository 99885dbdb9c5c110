import { removeCodeCopy } from '@/api/biometric-unlock';
import { codeRefusalOf, mayRefuseCode } from '@/api/error-messages';
import { session } from '@/api/session';
import { Cubit } from '@/core/cubit';
import { type AppException, ParseException } from '@/core/failures';
import { settings } from '@/core/settings';
import { timePassed } from '@/core/time-passed';
import { messenger } from '@/design/feedback/messenger';
import type { PinPad } from '@/entities/destination';
import { S } from '@/l10n/texts';
import { nameFirstCode } from '../recover-access';
import { hasCopy, openCopy } from './biometric-copy';
import { checkCodePin, codeFieldsOf, type DataPinPadCallback, fieldsOfCopy } from './code-fields';
import { prepareEncryption } from './encrypt-code';
import { type GenerateKeyboardEntity, generateKeyboard } from './keyboard';
import { explainRefusal } from './refusals';
import { TypedCode } from './typed-code';

/** In seconds. */
const KEYBOARD_LIFETIME = 240;

type Refusal = string | undefined;

/**
 * Takes a code, or answers why it can't. Until then `typed` serves whoever needs the code in another form; it is
 * absent when the customer showed finger or face instead.
 */
type PinPadCallback = (code: DataPinPadCallback, typed?: TypedCode) => Refusal | Promise<Refusal>;

export type PinPadOptions = {
  /** What the operation asks of the code. */
  data?: Partial<PinPad>;
  pinPadCallback: PinPadCallback;
  /** A keypad that is there already. Codes typed on it are handed over unchecked. */
  generateKeyboardEntity?: GenerateKeyboardEntity;
  /** The code is asked for to be changed: one that has expired will do. */
  acceptsOutdated?: boolean;
  /** Offers finger or face to customers who allowed it. */
  activeLocalAuth?: boolean;
  /** Closes the page that the keypad fills. */
  leave?: () => void;
};

interface State {
  /** Absent while the server scrambles one. */
  keyboard?: GenerateKeyboardEntity;
  /** Why there is none. */
  failure?: AppException;
  /** How many digits have been typed: all that is ever told of them. */
  length: number;
  isChecking: boolean;
  /** Why the last code was not taken. */
  message: string;
  refusals: number;
}

/**
 * The code has changed elsewhere: from now on only the new one helps. An answer without a business code may come from a
 * server in between, which knows nothing of it; a wallet that is blocked, or whose code has expired, says nothing of the copy.
 */
function refusesCopy(failure: AppException): boolean {
  if (failure.type !== 'remote' || !failure.serverError?.businessCode || !mayRefuseCode(failure))
    return false;
  return !['blocked', 'outdated', 'neverChanged'].includes(codeRefusalOf(failure) ?? '');
}

export class PinPadCubit extends Cubit<State> {
  readonly #options: PinPadOptions;
  readonly #unlocking = new AbortController();
  #typed?: TypedCode;
  #outdatedAt = Number.POSITIVE_INFINITY;
  #timer?: ReturnType<typeof setTimeout>;

  constructor(options: PinPadOptions) {
    super({ length: 0, isChecking: false, message: '', refusals: 0 });
    this.#options = options;
  }

  get canUnlock(): boolean {
    const { activeLocalAuth = false, data = {} } = this.#options;
    return activeLocalAuth && hasCopy() && fieldsOfCopy(session.codeCopy ?? {}, data) !== undefined;
  }

  start(): void {
    const { generateKeyboardEntity } = this.#options;
    if (generateKeyboardEntity) {
      this.#show(generateKeyboardEntity);
      return;
    }
    document.addEventListener('visibilitychange', this.#renewWhenOld);
    void this.load();
    nameFirstCode();
    if (this.canUnlock) void this.unlock();
  }

  /** Has the server scramble a new keypad. What was typed on the last one is gone. */
  load = async (): Promise<void> => {
    const { specific, usage } = this.#options.data ?? {};
    if (specific) prepareEncryption();
    this.#typed?.wipe();
    this.emit({ keyboard: undefined, failure: undefined, length: 0 });
    const answer = await generateKeyboard(specific ? { hasSpecificEncryption: true, usage } : {});
    if (this.closed) return;
    if (answer.isErr()) {
      this.emit({ failure: answer.error });
      return;
    }
    // The code would leave the phone as bare places.
    if (specific && !answer.value.specificParams) {
      this.emit({ failure: new ParseException('no key to encrypt the code with') });
      return;
    }
    this.#show(answer.value);
    const lifetime = 1000 * (settings.timeoutPinpadWriteSession ?? KEYBOARD_LIFETIME);
    this.#outdatedAt = timePassed() + lifetime;
    clearTimeout(this.#timer);
    this.#timer = setTimeout(this.#renewWhenOld, lifetime);
  };

  #show(keyboard: GenerateKeyboardEntity): void {
    this.#typed = new TypedCode(keyboard);
    this.emit({ keyboard });
  }

  /** A phone in a pocket stops its timers: the time is looked at again when the app comes back. */
  #renewWhenOld = (): void => {
    const { keyboard, isChecking } = this.state;
    if (keyboard && !isChecking && timePassed() >= this.#outdatedAt) void this.load();
  };

  /** The key at this place of the keypad. */
  press = (place: number): void => {
    const typed = this.#typed;
    if (!typed || !this.state.keyboard || this.state.isChecking) return;
    typed.add(place);
    this.emit({ length: typed.length, message: '' });
    if (typed.length === settings.secretCodeLength) void this.#submit(typed);
  };

  removeLast = (): void => {
    if (!this.#typed || this.state.isChecking) return;
    this.#typed.removeLast();
    this.emit({ length: this.#typed.length });
  };

  async #submit(typed: TypedCode): Promise<void> {
    this.emit({ isChecking: true });
    const position = typed.positions();
    const plain = { em: typed.keyboard.em ?? '', secret: position, position };
    if (this.#options.generateKeyboardEntity) {
      await this.#handOver(plain, typed);
      return;
    }
    const [checked, code] = await Promise.all([
      checkCodePin(plain),
      codeFieldsOf(typed, this.#options.data ?? {}).catch(() => undefined),
    ]);
    if (this.closed) return;
    const { acceptsOutdated } = this.#options;
    if (checked.isErr() && !(acceptsOutdated && codeRefusalOf(checked.error) === 'outdated')) {
      typed.wipe();
      await this.#refuse(checked.error);
    } else if (code) await this.#handOver(code, typed);
    else this.#end(S.general_error);
  }

  async #handOver(code: DataPinPadCallback, typed?: TypedCode): Promise<void> {
    try {
      this.#end(await this.#options.pinPadCallback(code, typed));
    } finally {
      typed?.wipe();
    }
  }

  #end(refusal: Refusal): void {
    this.#typed?.wipe();
    const refusals = this.state.refusals + (refusal ? 1 : 0);
    this.emit({ isChecking: false, length: 0, message: refusal ?? '', refusals });
  }

  async #refuse(failure: AppException): Promise<void> {
    // A keypad serves for one wrong code. The next one comes while the customer reads why.
    if (mayRefuseCode(failure)) void this.load();
    this.#end(await explainRefusal(failure, this.#options.leave ?? (() => {})));
  }

  /** Finger or face instead of the code. Whoever turns away can still type it. */
  unlock = async (): Promise<void> => {
    const copy = await openCopy(this.#unlocking.signal);
    const code = copy && fieldsOfCopy(copy, this.#options.data ?? {});
    if (!code || this.closed || this.state.isChecking) return;
    const { em = '', secret = '', position = '' } = copy;
    this.emit({ isChecking: true, length: settings.secretCodeLength, message: '' });
    const checked = await checkCodePin({ em, secret, position });
    const isOutdated = checked.isErr() && refusesCopy(checked.error);
    if (isOutdated) await removeCodeCopy();
    if (this.closed) {
      if (isOutdated) messenger.showErrorSnackbar(S.error_biometrics_outdated);
      return;
    }
    if (checked.isOk()) return this.#handOver(code);
    if (!isOutdated) return this.#refuse(checked.error);
    void this.load();
    const isLastAttempt = codeRefusalOf(checked.error) === 'lastAttempt';
    this.#end(S.error_biometrics_outdated + (isLastAttempt ? `\n${S.label_last_attempt}` : ''));
  };

  override close(): void {
    clearTimeout(this.#timer);
    document.removeEventListener('visibilitychange', this.#renewWhenOld);
    this.#unlocking.abort();
    this.#typed?.wipe();
    super.close();
  }
}
