import { dequal } from 'dequal/lite';
import { err } from 'neverthrow';
import * as z from 'zod/mini';
import { isKnownRefusal, messageOf, refusalOf } from '@/api/error-messages';
import { post } from '@/api/post';
import { addActionRecentContacts } from '@/api/recent-contacts';
import { typedAmount, ungrouped } from '@/core/amounts';
import { Cubit } from '@/core/cubit';
import { type AppException, type Outcome, RemoteException } from '@/core/failures';
import { isBlank } from '@/core/text';
import { messenger } from '@/design/feedback/messenger';
import { type ActionResponseDTO, ActionScreen, ButtonPrimary, refusalIn } from '@/entities/actions';
import { opt, text, vital } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';
import { Price } from '@/entities/price';
import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { Thumbnail } from '@/entities/thumbnail';
import { ItemDetails, ItemStatusTag } from '@/entities/transaction-details';
import { S } from '@/l10n/texts';
import { payerOfNow } from '@/payments/left-payment';
import { meaningOf } from '@/payments/meaning';
import { type Ending, payOnPage, performWithQuestion } from '@/payments/payment';
import { showResult, tellRefusal, untilRead, type Words } from '@/payments/show-result';
import { inviteToRate } from '@/templates/payment-result/operation-result';

const Entry = z.object({
  phoneNumber: opt(text),
  title: opt(text),
  subTitle: opt(text),
  amount: opt(Price),
  fees: opt(Price),
  /** Sends the money. */
  action: vital(ActionScreen),
  status: opt(ItemStatusTag),
  /** Its value is the recipient's initials. */
  thumbnail: opt(Thumbnail),
  items: opt(z.array(ItemDetails)),
  fileText: opt(text),
  fileTitle: opt(text),
  receiptDestinationModel: opt(DestinationModel),
  actionName: opt(text),
  contacts: opt(z.array(text)),
});

export const MultipleTransferStatus = z.object({
  actionsList: z.array(Entry).check(z.minLength(1)),
  currency: opt(text),
  buttonPrimary: opt(ButtonPrimary),
  buttonSecondary: opt(ButtonPrimary),
});

/** One recipient's transfer. */
export type TransferStatus = Omit<z.output<typeof Entry>, 'status'> & {
  status: 'LOADING' | 'SUCCESS' | 'FAILED' | 'UNKNOWN';
  /** Why it has failed, or what the server says without telling whether it has. */
  reason?: string;
  /** The same amount would be refused again. */
  needsOtherAmount?: boolean;
};

/** The codes that the app knows are about the customer's secret code or account. */
const isAboutAmount = (failure: AppException) => refusalOf(failure) !== undefined && !isKnownRefusal(failure);

function ended(transfer: TransferStatus, ending: Ending<ActionResponseDTO>): TransferStatus {
  if (ending.status !== 'answered') {
    const { status, failure } = ending;
    if (status === 'unknown') return { ...transfer, status: 'UNKNOWN' };
    const needsOtherAmount = isAboutAmount(failure);
    return { ...transfer, status: 'FAILED', reason: messageOf(failure), needsOtherAmount };
  }
  const { screenData, actionName, contacts } = ending.answer;
  const answered = { ...transfer, actionName, contacts };
  const meaning = meaningOf(ending.answer);
  if (meaning === 'refused') {
    const said = refusalIn(ending.answer);
    const reason = [said?.description, said?.subtitle, said?.title].find((text) => !isBlank(text));
    return { ...answered, status: 'FAILED', reason, needsOtherAmount: true };
  }
  // Nobody follows several answers to where they go on. Told that these have failed, the customer would pay again.
  if (meaning !== 'done') {
    const said = ending.answer.transactionStatusDataBottomSheet ?? screenData;
    const texts = [said?.title, said?.description, said?.subtitle].filter((text) => !isBlank(text));
    return { ...answered, status: 'UNKNOWN', reason: texts.join('\n') };
  }
  const { items, fileText, fileTitle } = screenData?.transaction ?? {};
  const receiptDestinationModel = screenData?.buttonPrimary?.destination;
  return { ...answered, status: 'SUCCESS', items, fileText, fileTitle, receiptDestinationModel };
}

export function outcomeOf(transfers: TransferStatus[]): string {
  const count = (wanted: TransferStatus['status']) =>
    transfers.filter(({ status }) => status === wanted).length;
  const sent = count('SUCCESS');
  if (sent === transfers.length) return S.label_transfer_completed;
  if (sent) return S.label_transfers_completed(sent, transfers.length);
  return count('UNKNOWN') ? S.title_payment_unknown : S.label_failed_money_transfer;
}

const nameOf = ({ title, phoneNumber }: TransferStatus) => (isBlank(title) ? phoneNumber : title);

/** What the page shows of each transfer, for whoever isn't there to see it. */
function wordsOf(transfers: TransferStatus[]): Words {
  const endings = {
    LOADING: '',
    SUCCESS: S.label_success_2,
    FAILED: S.label_failed,
    UNKNOWN: S.label_unconfirmed,
  };
  const lines = transfers.flatMap((transfer) => {
    const line = `${nameOf(transfer)} – ${endings[transfer.status]}`;
    return transfer.status === 'UNKNOWN' && transfer.reason ? [line, transfer.reason] : line;
  });
  const isOpen = transfers.some(({ status }) => status === 'UNKNOWN');
  if (isOpen) lines.push(S.label_some_transfers_unknown);
  return { title: outcomeOf(transfers), description: lines.join('\n'), isOpen };
}

const centsOf = (price?: Price) => Math.round((typedAmount(ungrouped(price?.value)) ?? 0) * 100);

/** What the recipients have for certain. Nothing where an amount isn't known: the sum would be too low. */
export function transferredAmount(transfers: TransferStatus[]): number | undefined {
  const sent = transfers.filter(({ status }) => status === 'SUCCESS');
  if (sent.some(({ amount }) => typedAmount(ungrouped(amount?.value)) === undefined)) return undefined;
  return sent.reduce((cents, { amount }) => cents + centsOf(amount), 0) / 100;
}

/** All were refused: says why, once for all who share a reason, and leads back to where that can be changed. */
function refusal(transfers: TransferStatus[]): ActionResponseDTO {
  const reasons = new Set(transfers.map(({ reason }) => reason).filter((reason) => !isBlank(reason)));
  const needsOtherAmount = transfers.some((transfer) => transfer.needsOtherAmount);
  const title = S.label_failed_money_transfer;
  const description = [...reasons].join('\n') || S.label_failed_money_transfer_description;
  return {
    destination: { routeName: '/SubscriptionFailedPage' },
    // For whoever leaves that page before having read it.
    transactionStatusDataBottomSheet: { title, description },
    screenData: {
      title,
      description,
      buttonPrimary: {
        title: needsOtherAmount ? S.label_change_amount : S.label_btn_try_again,
        destination: {
          routeName: needsOtherAmount ? '/MoneyTransferWalletPagePath' : '/RecapSubscriptionPage',
          popUntilRoot: true,
          tryAgain: true,
        },
      },
      buttonSecondary: {
        title: S.label_back_to_brivon_money,
        destination: { routeName: '/DashboardPage', popUntilRoot: true, index: 1 },
      },
    },
  };
}

type State = {
  pageData?: Omit<z.output<typeof MultipleTransferStatus>, 'actionsList'>;
  /** Empty as long as nothing was sent. */
  transfers: TransferStatus[];
  /** Why nothing was sent. */
  failure?: AppException;
};

/** Asks the server for one action for each recipient, and carries them all out. */
export class MultipleTransferStatusBloc extends Cubit<State> {
  #isStarted = false;
  #endedAt = Number.NEGATIVE_INFINITY;
  #callOff = () => {};

  /** `opening` is what the customer has confirmed: it is paid once, whoever starts it again. */
  constructor(
    private readonly opening: ArgumentsDataScreen,
    private readonly isInFront: () => boolean,
  ) {
    super({ transfers: [] });
  }

  start = async (): Promise<void> => {
    // Back may come before the page has started it.
    if (this.#isStarted || this.closed) return;
    this.#isStarted = true;
    this.emit({ failure: undefined });
    const payer = payerOfNow();
    // Unlike the state, it follows the answers that come after the page has closed.
    let transfers: TransferStatus[] = [];
    let failure: AppException = new RemoteException('cancellation');
    const endings = await payOnPage({
      of: this.opening,
      requests: async () => {
        const list = await this.#getList();
        if (list.isErr()) {
          failure = list.error;
          return [];
        }
        const { actionsList, ...pageData } = list.value;
        transfers = actionsList
          .filter((entry, at) => actionsList.findIndex((one) => dequal(one, entry)) === at)
          .map((entry) => ({ ...entry, status: 'LOADING' }));
        this.emit({ pageData, transfers });
        return transfers.map(
          (transfer) => () => performWithQuestion(transfer.action ?? {}, nameOf(transfer)),
        );
      },
      onEnded: (ending, index) => {
        transfers = transfers.map((transfer, at) => (at === index ? ended(transfer, ending) : transfer));
        this.emit({ transfers });
      },
      mayBePaid: (answer) => meaningOf(answer) !== 'refused',
      tell: (_, told) => {
        if (this.isInFront() && transfers.every(({ status }) => status === 'FAILED'))
          return showResult(refusal(transfers), undefined, told);
        this.#endedAt = performance.now();
        return untilRead({ told, words: wordsOf(transfers), isInFront: this.isInFront });
      },
    });
    if (!endings) {
      this.#isStarted = false;
      this.emit({ transfers: [], failure });
      if (transfers.length) return;
      const title = S.title_operation_not_done;
      // The page goes with the session.
      const isOver = payer.hasLeft();
      if (this.closed && !isOver) messenger.showSnackbar({ message: title, sign: 'note' });
      else if (isOver || !this.isInFront())
        void tellRefusal({ title, description: isOver ? S.error_session_ended : messageOf(failure) }, payer);
      return;
    }

    const numbers = transfers.flatMap(({ contacts = [] }) => contacts);
    const recentOf = transfers[0]?.actionName;
    if (recentOf) void addActionRecentContacts(recentOf, numbers);

    if (!this.closed && transfers.some(({ status }) => status === 'SUCCESS')) {
      inviteToRate({ actionName: String(this.opening.action?.body?.actionName ?? 'TRANSFER_MONEY') });
    }
  };

  /** Who closes the page before the list has come pays nobody, and may confirm anew at once. */
  #getList(): Promise<Outcome<z.output<typeof MultipleTransferStatus>>> {
    const isCalledOff = new Promise<Outcome<never>>((resolve) => {
      this.#callOff = () => resolve(err(new RemoteException('cancellation')));
    });
    return Promise.race([
      post(MultipleTransferStatus, '/screens/data', this.opening.body ?? {}),
      isCalledOff,
    ]);
  }

  override close(): void {
    super.close();
    this.#callOff();
  }

  /** Back was meant for the wait if it comes with the last answer: nobody has read the outcome yet. */
  hasJustEnded = (): boolean => performance.now() - this.#endedAt < 1_000;
}
