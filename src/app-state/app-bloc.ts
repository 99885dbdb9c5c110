import { getUserInf, pendingTransactionsCounter } from '@/api/account';
import { globalSettings } from '@/api/global-settings';
import { onCustomerChanged, onRemembered, remember, type Session, session } from '@/api/session';
import { track } from '@/core/analytics';
import { Cubit } from '@/core/cubit';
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

  /** Counts anew what the badge shows. */
  async countNotifications(): Promise<void> {
    const isNewest = this.beginRequest();
    if (isGuest()) return;
    const [pending, unread] = await Promise.all([pendingCount(), unreadCount()]);
    if (isNewest()) this.emit({ counterNotification: pending + unread });
  }

  /** The customer has just opened the list, or is another one. */
  clearBadge(): void {
    this.dropRequest();
    this.emit({ counterNotification: 0 });
  }
}

const pendingCount = async () =>
  settings.showPendingTransactionCounter ? (await pendingTransactionsCounter()).unwrapOr(0) : 0;

/** The first page has no badge: it doesn't wait for what reads the messages. */
const unreadCount = () =>
  import('@/api/push-inbox').then(
    ({ getNotificationCounter }) => getNotificationCounter(),
    () => 0,
  );

export const appBloc = new AppBloc();
