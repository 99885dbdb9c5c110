import { ok } from 'neverthrow';
import { verifyWallet } from '@/api/access';
import { getAccountInfo } from '@/api/customer-record';
import { onCustomerChanged, remember, session } from '@/api/session';
import { Cubit } from '@/core/cubit';
import { isoDay } from '@/core/dates';
import { type AppException, type Outcome, ParseException } from '@/core/failures';
import { settings } from '@/core/settings';
import { isBlank } from '@/core/text';
import { messenger } from '@/design/feedback/messenger';
import { showFailure } from '@/engine/submission';
import { CustomerDetail, type SelfSubscriptionEntity } from '@/entities/customer-record';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import { pagesOnTop } from '@/navigation/router/router';
import { tellOfWallet } from '@/templates/tell-of-wallet';
import { awaitCode, stopAwaitingCode } from './awaited-code';
import {
  type Detail,
  type Field,
  forForm,
  forServer,
  readForm,
  type SelfSubscription,
  valueIn,
  withValue,
} from './form-definition';
import {
  activateCustomer,
  createCustomer,
  createCustomerBrivon,
  hasWalletByNow,
  nationalNumber,
} from './sign-up-api';
import { documentProperties, personalProperties, trackSignUp } from './sign-up-events';
import { DOCUMENT_FIELDS, mistakeOf, NAMES, PERSONAL_FIELDS } from './validation';

export type IdType = SelfSubscriptionEntity['customerSupportedDocument'][number];

interface State {
  form?: SelfSubscription;
  /** What the server knows and offers; absent while it is asked. */
  account?: SelfSubscriptionEntity & { customerDetail: Detail };
  accountFailure?: AppException;
  /** What the customer has filled in. */
  detail: Detail;
  /** The last verdicts on the two forms: a form shows its mistakes after a failed one. */
  isValid?: boolean;
  isValidIdDetails?: boolean;
  /** The customer wants to fill in the optional fields too. */
  completeTheForm: boolean;
  idType?: IdType;
  /** One for each page of `idType`: a JPEG as a "data:" address, or empty. */
  photos: string[];
  /** The page that the camera is for. */
  selectedIndex: number;
  /** A PNG as a "data:" address. */
  signature?: string;
  agreedCondition: boolean;
  isCreating: boolean;
  /** Why the last creation failed. */
  failure?: AppException;
}

/** The form over which a session has ended. Whoever signs in again finds it as it was, anybody else makes it go. */
let left: { msisdn?: string; state: State; mayBeCreated: boolean } | undefined;

onCustomerChanged(() => {
  if (session.msisdn && session.msisdn !== left?.msisdn) left = undefined;
});

/** One sign-up from its first form to the creation of the customer. Nothing typed or taken is stored on the device. */
export class SelfSubscriptionBloc extends Cubit<State> {
  /** The customer has a line, and only confirms what the operator knows. */
  isTelco: boolean;
  readonly #msisdn = session.msisdn;
  readonly #wasLeft: boolean;
  /** By a try whose answer got lost. */
  #mayBeCreated = false;
  #mayBeActivated = false;
  #isCreated = false;

  /** Whoever comes from elsewhere than the wallet doesn't tell whether the customer has a line. */
  constructor(private readonly isBrivon?: boolean) {
    const isTelco = isBrivon === true && settings.specificForm;
    super({
      form: readForm(isTelco),
      detail: CustomerDetail.parse({}),
      completeTheForm: false,
      photos: [],
      selectedIndex: 0,
      agreedCondition: false,
      isCreating: false,
      ...left?.state,
    });
    this.isTelco = isTelco;
    this.#wasLeft = left !== undefined;
    this.#mayBeCreated = left?.mayBeCreated ?? false;
    left = undefined;
  }

  /** Whether what the server knows of the customer may be changed. */
  get editInfo(): boolean {
    return this.state.form?.editInfo?.required ?? !this.isTelco;
  }

  load = async (): Promise<void> => {
    const isNewest = this.beginRequest();
    this.emit({ form: readForm(this.isTelco), account: undefined, accountFailure: undefined });
    const asked = this.#hasLine();
    const answer = await getAccountInfo();
    if (!isNewest()) return;
    if (answer.isErr()) return this.emit({ accountFailure: answer.error });
    const { customerDetail, ...offered } = answer.value;
    const isTelco = settings.specificForm && isNamed(customerDetail) && (await asked);
    if (!isNewest()) return;
    this.isTelco = isTelco;
    // Nobody could finish the long form: it asks for photos of one of these.
    if (!this.isTelco && !offered.customerSupportedDocument.length)
      return this.emit({ accountFailure: new ParseException('no identity documents') });
    const form = readForm(this.isTelco);
    const known = forForm(customerDetail, form);
    this.emit({ form, account: { ...offered, customerDetail: known } });
    if (!this.#wasLeft) this.emit({ detail: this.bringsOwnDocument ? { ...known, document: {} } : known });
  };

  /** Where the answer is lost, the long form does for everybody. */
  async #hasLine(): Promise<boolean> {
    if (this.isBrivon !== undefined || !settings.specificForm) return this.isBrivon === true;
    return (await verifyWallet()).unwrapOr(undefined)?.userType === 'BRIVON';
  }

  /** The operator has the number and the dates of another document than the customer shows: of an expired one, or of another kind. */
  get bringsOwnDocument(): boolean {
    const { account, idType } = this.state;
    const { type, expirationDate } = account?.customerDetail.document ?? {};
    const hasExpired = expirationDate !== undefined && expirationDate < isoDay(new Date());
    return hasExpired || (idType !== undefined && !isBlank(type) && idType.id !== type);
  }

  change(field: Field, value: string | undefined): void {
    this.emit({ detail: withValue(this.state.detail, field, value) });
  }

  onValidate(): boolean {
    const isValid = this.#areRight(PERSONAL_FIELDS);
    this.emit({ isValid });
    return isValid;
  }

  onValidateIdDetails(): boolean {
    const isValidIdDetails = this.#areRight(DOCUMENT_FIELDS);
    this.emit({ isValidIdDetails });
    return isValidIdDetails;
  }

  #areRight(fields: Field[]): boolean {
    const { form = {}, detail, account } = this.state;
    return fields.every((field) => mistakeOf(field, form, detail, account) === undefined);
  }

  onCompleteTheForm = () => this.emit({ completeTheForm: true });
  setSelectedIndex = (selectedIndex: number) => this.emit({ selectedIndex });
  setSignature = (signature: string | undefined) => this.emit({ signature });
  agreeTermsAndConditions = (agreedCondition: boolean) => this.emit({ agreedCondition });

  setIdType(idType: IdType): void {
    if (idType.id === this.state.idType?.id) return;
    const didBringOwn = this.bringsOwnDocument;
    this.emit({ idType, photos: idType.documentPages.map(() => '') });
    if (this.bringsOwnDocument === didBringOwn) return;
    const { account, detail } = this.state;
    this.emit({
      detail: { ...detail, document: didBringOwn ? (account?.customerDetail.document ?? {}) : {} },
    });
  }

  addPhoto(photo: string): void {
    const { photos, selectedIndex } = this.state;
    this.emit({ photos: photos.map((taken, index) => (index === selectedIndex ? photo : taken)) });
  }

  /** Which call creates the customer follows from their form, so another try is the same call. */
  create = async (): Promise<Outcome<unknown>> => {
    this.emit({ isCreating: true });
    try {
      const number = await nationalNumber();
      if (number.isErr()) return number;
      if (this.#mayBeCreated && (await hasWalletByNow())) return ok();
      const { detail } = this.state;
      this.emit({ detail: { ...detail, identity: { ...detail.identity, phoneNumber: number.value } } });
      return await (this.isTelco ? createCustomerBrivon() : createCustomer(this.#detailWithFiles()));
    } finally {
      this.emit({ isCreating: false });
    }
  };

  #detailWithFiles(): CustomerDetail {
    const { form, idType, photos, signature } = this.state;
    const detail = forServer(this.state.detail);
    const file = (address: string, name: string, extension: string) => ({
      base64Content: (form?.customBase64 ?? '') + address.slice(address.indexOf(',') + 1),
      extension,
      name,
    });
    const encryptedPhotos = photos.map((photo, index) => file(photo, `page-${index + 1}.jpg`, 'jpg'));
    return {
      ...detail,
      document: { ...detail.document, ...(idType && { type: idType.id }), encryptedPhotos },
      // The server knows this one extension with its dot.
      signature: {
        ...detail.signature,
        ...(signature && { encryptedSignature: file(signature, 'signature', '.png') }),
      },
    };
  }

  created = (): void => {
    this.#isCreated = true;
    const isActive = this.isTelco || this.state.form?.navigationDefault;
    if (isActive) {
      this.activated();
      this.#tellStatus('Success');
    } else {
      awaitCode();
      if (!this.closed) navigate('/SelfSubscriptionVerifyOtpPagePath');
    }
  };

  activate = async (code: string): Promise<Outcome<unknown>> => {
    const answer = await activateCustomer(code);
    if (answer.isOk()) return answer;
    // A code serves once: after a lost answer, the same again fails.
    if (this.#mayBeActivated && (await hasWalletByNow())) return ok();
    this.#mayBeActivated ||= answer.error.fate === 'unknown';
    return answer;
  };

  activated = (): void => {
    stopAwaitingCode();
    void remember({ firstCodeOf: session.msisdn });
    // Whoever closes the app on the next page would otherwise still read that they have no wallet.
    void tellOfWallet();
    if (this.closed) messenger.showSuccessSnackbar(S.label_contract_signed);
    else navigate('/SelfSubscriptionSuccessPagePath');
  };

  failed = (failure: AppException): void => {
    // Nothing was sent, or nobody is there to try again.
    if (failure.type !== 'remote' || this.closed) {
      showFailure(failure);
      return;
    }
    this.#mayBeCreated ||= failure.fate === 'unknown';
    this.emit({ failure });
    const toBranch = this.state.form?.navigationDefault;
    const page = toBranch ? '/SelfSubscriptionContinueToTheBranchPagePath' : '/SelfSubscriptionEchecPagePath';
    // After another try from that page, one Back still leads to the form.
    if (pagesOnTop().includes(page)) showFailure(failure);
    else navigate(page, true);
    if (!toBranch) this.#tellStatus('Echec');
  };

  override close(): void {
    super.close();
    const hasEnded = !session.token || session.msisdn !== this.#msisdn;
    if (hasEnded && this.state.account && !this.#isCreated) {
      const state = { ...this.state, isCreating: false, failure: undefined };
      left = { msisdn: this.#msisdn, state, mayBeCreated: this.#mayBeCreated };
    }
    // There may be an account, opened just now or long ago: the tabs must not go on offering one.
    if (this.#mayBeActivated || this.state.failure) void tellOfWallet();
  }

  #tellStatus(status: string): void {
    if (this.isTelco) return;
    const { detail } = this.state;
    trackSignUp('Self Subscription Status Delivered', {
      request_status: status,
      ...personalProperties(detail, 'null'),
      ...documentProperties(detail, 'null'),
    });
  }
}

/** Whoever the operator can't name has nothing to confirm: a birth year or a country alone is nobody. */
const isNamed = (detail: CustomerDetail): boolean => NAMES.some((field) => !isBlank(valueIn(detail, field)));
