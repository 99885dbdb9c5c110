import { err, ok } from 'neverthrow';
import { getUserInf, pendingTransactionsCounter } from '@/api/account';
import { globalSettings } from '@/api/global-settings';
import { onCustomerChanged, onRemembered, remember, type Session, session } from '@/api/session';
import { track } from '@/core/analytics';
import { Cubit } from '@/core/cubit';
import { type Outcome, RemoteException } from '@/core/failures';
import { quietly } from '@/core/http-client';
import { clearResponseCache } from '@/core/response-cache';
import { settings } from '@/core/settings';
import { isBlank } from '@/core/text';
import { setLanguage } from '@/l10n/texts';
import { isGuest } from './access';

interface AppState {
  /** 1 light, -1 dark, anything else the phone's own. */
  theme: number;
  /** The customer's number; empty for a guest. */
  customer: string;
  /** On the notification badge. */
  counterNotification: number;
}

const customerOf = ({ token, msisdn }: Session) => token && msisdn;

/** What every screen shares. The stored session is the source; this tells views when it changes. */
class AppBloc extends Cubit<AppState> {
  #counts = { cashOuts: 0, messages: 0 };

  constructor() {
    super({ theme: 0, customer: '', counterNotification: 0 });
    onRemembered((changed) => {
      if (changed.includes('theme')) this.emit({ theme: session.theme });
      if (changed.includes('language')) void setLanguage(session.language);
    });
    onCustomerChanged(() => {
      this.clearBadge();
      this.emit({ customer: customerOf(session) });
    });
  }

  /** Called once, when the stored session is there. */
  async appInitiated(): Promise<void> {
    this.emit({ theme: session.theme, customer: customerOf(session) });
    await setLanguage(session.language);
  }

  setTheme(theme: number): void {
    void remember({ theme });
  }

  /** The texts change at once; what the server wrote in another language is asked of it again. */
  async setLanguage(language: string): Promise<void> {
    const isNew = language !== session.language;
    const outdated = isNew && { templates: undefined, pages: undefined };
    const changed = Promise.all([remember({ language, ...outdated }), clearResponseCache()]);
    if (isNew) void globalSettings();
    await changed;
  }

  /** Learns who has signed in, and tells the collector what kind of customer that is. */
  async getUserInfo(): Promise<void> {
    const user = await getUserInf();
    if (user.isErr()) return;
    const { type = '', name } = user.value;
    track('User Identified', { user_type: type }, { force: true });
    // The answer to the sign-in needn't name them.
    if (!isBlank(name)) await remember({ user: { ...session.user, name } });
  }

  /** Counts anew what the badge shows. What can't be counted stays as it was. */
  async countNotifications(): Promise<void> {
    const isNewest = this.beginRequest();
    if (isGuest()) return;
    const note = (kind: 'cashOuts' | 'messages') => (count: Outcome<number>) => {
      if (!isNewest() || count.isErr()) return;
      this.#counts[kind] = count.value;
      this.emit({ counterNotification: this.#counts.cashOuts + this.#counts.messages });
    };
    await Promise.all([cashOutCount().then(note('cashOuts')), messageCount().then(note('messages'))]);
  }

  /** The customer has just opened the list, or is another one. */
  clearBadge(): void {
    this.dropRequest();
    this.#counts = { cashOuts: 0, messages: 0 };
    this.emit({ counterNotification: 0 });
  }
}

const cashOutCount = async (): Promise<Outcome<number>> =>
  settings.showPendingTransactionCounter ? quietly(pendingTransactionsCounter) : ok(0);

/** The first page has no badge: it doesn't wait for what reads the messages. */
const messageCount = (): Promise<Outcome<number>> =>
  import('@/api/push-inbox').then(
    ({ getNotificationCounter }) => quietly(getNotificationCounter),
    (error) => err(new RemoteException('network', { rootException: error })),
  );

export const appBloc = new AppBloc();
