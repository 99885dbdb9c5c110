import { err, ok } from 'neverthrow';
import * as z from 'zod/mini';
import { post } from '@/api/post';
import { sendOnce } from '@/api/send-once';
import { session } from '@/api/session';
import { track } from '@/core/analytics';
import { Cubit } from '@/core/cubit';
import { type AppException, type Outcome, ParseException } from '@/core/failures';
import { settings } from '@/core/settings';
import { isBlank } from '@/core/text';
import { ActionResponseDTO, ActionScreen, refusalIn } from '@/entities/actions';
import { isMap, type JsonMap, opt, text, vital, wholeNumber } from '@/entities/codecs';
import { S } from '@/l10n/texts';

const ReferralConfirmDataDto = z.object({ action: opt(ActionScreen), max: opt(wholeNumber) });

/** Only a number whose `isReferred` is false can be referred. */
const ReferralCheckResponseDto = z.object({ message: opt(text), isReferred: opt(z.boolean()) });

const ReferralResponseDto = z.object({
  message: opt(text),
  /** Of a blocked confirmation: those that somebody has referred already. */
  numbers: opt(z.array(text)),
  subscriptionResponse: vital(ActionResponseDTO),
});
export type ReferralResponseDto = z.output<typeof ReferralResponseDto>;

/** Somebody chosen to be referred. */
interface TransferContactHistory {
  name?: string;
  phone: string[];
  /** The server knows them as referred already. */
  isReferral?: boolean;
}

interface ReferralState {
  contacts: TransferContactHistory[];
  /** The most contacts that can be chosen. */
  max: number;
  /** Sends the invitations. */
  action?: ActionScreen;
  /** Why there is no action. */
  failure?: AppException;
  /** Why those chosen can't all be invited. */
  refusal?: string;
}

const DEFAULT_MAX = 5;

export const sendReferral = ({ path = '', body = {} }: ActionScreen) =>
  post(ReferralResponseDto, path, body, { send: sendOnce });

/** Whom the customer wants to invite, for one visit of the referral pages. */
export class ReferralBloc extends Cubit<ReferralState> {
  /** `entryParams` ask for the first page. */
  constructor(readonly entryParams: JsonMap) {
    super({ contacts: [], max: DEFAULT_MAX });
  }

  async getDataPage(params: JsonMap = {}): Promise<void> {
    const isNewest = this.beginRequest();
    this.emit({ action: undefined, failure: undefined });
    const answer = await post(ReferralConfirmDataDto, '/screens/data', params, { guests: true });
    if (!isNewest()) return;
    if (answer.isErr()) return this.emit({ failure: answer.error });
    const { action, max = DEFAULT_MAX } = answer.value;
    if (isMap(action?.body?.request)) this.emit({ action, max });
    else this.emit({ max, failure: new ParseException('an action without a request') });
  }

  /** Answers with the reason where the number can't be added. */
  async checkNumber(number: string): Promise<Outcome<string | undefined>> {
    const { contacts, max } = this.state;
    if (number === session.msisdn) return ok(S.label_referral_current_number_error);
    if (contacts.length >= max) return ok(S.label_referral_max_numbers_error);
    if (contacts.some(({ phone }) => phone[0] === number)) return ok(S.label_referral_same_number_error);
    const answer = await post(ReferralCheckResponseDto, '/referral-query/isEligible', {
      msisdn: number,
    });
    if (answer.isErr())
      return answer.error instanceof ParseException ? ok(S.label_number_not_eligible) : err(answer.error);
    const { isReferred, message } = answer.value;
    if (isReferred === false) return ok(undefined);
    return ok(isBlank(message) ? S.label_number_not_eligible : message);
  }

  addContact(name: string, number: string): void {
    this.#choose([...this.state.contacts, { name, phone: [number] }]);
  }

  removeContact(number: string): void {
    this.#choose(this.state.contacts.filter(({ phone }) => phone[0] !== number));
  }

  resetContacts(): void {
    this.#choose([]);
  }

  /** The reason stays for as long as one of those that it was given for. */
  #choose(contacts: TransferContactHistory[]): void {
    const isRefused = contacts.some(({ isReferral }) => isReferral);
    this.emit({ contacts, refusal: isRefused ? this.state.refusal : undefined });
  }

  refuse({ message, numbers = [], subscriptionResponse: answer = {} }: ReferralResponseDto): void {
    const { description, title } = refusalIn(answer) ?? {};
    const reason = [message, description, title].find((text) => !isBlank(text));
    const mark = (contact: TransferContactHistory) =>
      contact.phone.some((number) => numbers.includes(number)) ? { ...contact, isReferral: true } : contact;
    this.emit({
      contacts: this.state.contacts.map(mark),
      refusal: reason ?? S.general_error,
    });
  }

  confirm(): Promise<Outcome<ReferralResponseDto>> {
    const { contacts, action: { path, body } = {} } = this.state;
    const referralContacts = contacts.map((contact) => ({
      inviteContactMsisdn: contact.phone[0],
      inviteContactName: contact.name ?? '',
    }));
    track('Referral Confirmed', {
      organism_title: 'Rate your journey',
      organism_type: 'org_sticked_buttons',
      tenant_id: settings.tenantId,
      selected_numbers: contacts.map(({ phone }) => phone),
    });
    const request = { ...Object(body?.request), referralContacts };
    return sendReferral({ path, body: { ...body, request } });
  }
}
