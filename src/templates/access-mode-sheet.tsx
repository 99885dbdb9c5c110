import { hasLine, verifyWallet } from '@/api/access';
import { grantedAccess, isGuest } from '@/app-state/access';
import { isBlank } from '@/core/text';
import { BasicButton } from '@/design/buttons/button';
import { messenger } from '@/design/feedback/messenger';
import { BasicText } from '@/design/text/text';
import { useCheck } from '@/engine/submission';
import type { AccessMode } from '@/entities/destination';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import type { PageProps } from '@/navigation/routes';
import styles from './access-mode-sheet.module.css';
import { blockedWallet } from './recover-access';

type Rule = Partial<AccessMode>;

/**
 * Says why a page or an operation is closed to the customer, and how to open it. Where the server couldn't tell, it
 * asks once more, and the opener hears whether access is granted now.
 */
export default function AccessModeBottomSheet({
  data: rule,
  onResult,
  close,
}: PageProps<'/AccessModeBottomSheetPagePath'>) {
  return rule.apiFailed ? (
    <UnknownAccess rule={rule} onResult={onResult} close={close} />
  ) : (
    <NoAccess rule={rule} close={close} />
  );
}

function NoAccess({ rule, close }: { rule: Rule; close: () => void }) {
  // A rule needn't say whom it stops, and of a guest nobody knows whether they have a wallet.
  const lacksWallet = rule.mode === 'HAS_NO_WALLET';
  const mode = isGuest() && (!rule.mode || lacksWallet) ? 'GUEST' : rule.mode;
  const accessTo = lacksWallet ? 'WALLET' : rule.accessTo;
  const { title, subtitle, button, onPressed = close } = explain({ ...rule, mode, accessTo }, close);
  return (
    <div className={styles.sheet}>
      <Texts title={title} subtitle={subtitle} />
      <BasicButton label={button} onPressed={onPressed} />
    </div>
  );
}

type Explanation = { title: string; subtitle: string; button: string; onPressed?: () => void };

const signIn = () => navigate('/goToLogin');
const openAccount = () => navigate('/SelfSubscriptionPagePath');

function explain({ mode, accessTo, enableSelfSubscription }: Rule, close: () => void): Explanation {
  const isWallet = accessTo === 'WALLET';
  const benefits = isWallet ? S.subTitle_guest_mode_my_wallet : S.subTitle_guest_mode_my_line;
  switch (mode) {
    case 'GUEST':
      return {
        title: S.title_guest_mode,
        subtitle: benefits,
        button: S.label_connect_now,
        onPressed: signIn,
      };
    case 'HAS_NO_WALLET':
      return {
        title: S.title_dont_have_wallet,
        ...(enableSelfSubscription
          ? {
              subtitle: S.subtitle_dont_have_wallet,
              button: S.button_dont_have_wallet,
              onPressed: openAccount,
            }
          : { subtitle: S.label_desactive_self_subscription, button: S.label_ok }),
      };
    case 'BLOCKED': {
      const { title, description: subtitle, button, goOn } = blockedWallet();
      const onPressed = () => {
        close();
        goOn();
      };
      return { title, subtitle, button, onPressed };
    }
    case 'OTT':
    case 'NOT_BM_NOT_BRIVON': {
      const opensAccount = mode === 'OTT' ? isWallet : enableSelfSubscription;
      return {
        title: isWallet ? S.title_dont_have_wallet : S.title_guest_mode_my_line,
        subtitle: benefits,
        button: isWallet ? S.button_dont_have_wallet : S.label_connect_now,
        onPressed: opensAccount ? openAccount : signIn,
      };
    }
    default:
      return { title: S.title_not_has_access, subtitle: S.subTitle_not_has_access, button: S.label_ok };
  }
}

function UnknownAccess({
  rule,
  onResult,
  close,
}: Omit<PageProps<'/AccessModeBottomSheetPagePath'>, 'data'> & { rule: Rule }) {
  const submit = useCheck();
  const report = (isGranted: boolean) => {
    close();
    onResult(isGranted);
  };
  const tryAgain = () => {
    const check = CHECKS[rule.accessTo ?? ''];
    if (!check) return close();
    if (isGuest()) return report(false);
    return submit(
      check.ask,
      (isGranted) => {
        if (isGranted) grantedAccess[check.grant] = true;
        report(isGranted);
      },
      () => {
        close();
        messenger.showErrorSnackbar();
      },
    );
  };
  return (
    <div className={styles.sheet}>
      <Texts
        title={S.title_unknown_mode}
        subtitle={isBlank(rule.message) ? S.subTitle_unknown_mode : rule.message}
      />
      <BasicButton label={S.label_btn_try_again} onPressed={tryAgain} />
      <BasicButton buttonType="outlined" buttonColor="secondary" label={S.label_cancel} onPressed={close} />
    </div>
  );
}

const CHECKS = {
  WALLET: {
    grant: 'walletAccessGranted',
    ask: async () => (await verifyWallet()).map(({ verify }) => verify === true),
  },
  LINE: {
    grant: 'lineAccessGranted',
    ask: hasLine,
  },
  '': undefined,
} as const;

const Texts = ({ title, subtitle }: { title: string; subtitle: string }) => (
  <>
    <BasicText as="h1" textType="titleCustom1" text={title} />
    <BasicText as="p" textType="bodySmall" text={subtitle} color="var(--on-surface-variant)" />
  </>
);
