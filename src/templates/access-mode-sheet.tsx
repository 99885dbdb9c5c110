import { useEffect, useEffectEvent, useState } from 'react';
import { isGuest } from '@/app-state/access';
import { isBlank } from '@/core/text';
import { BasicButton } from '@/design/buttons/button';
import { DefaultLoading } from '@/design/feedback/default-loading';
import { messenger } from '@/design/feedback/messenger';
import { BasicText } from '@/design/text/text';
import { useCheck } from '@/engine/submission';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import { askForRefusal, type Refusal } from '@/navigation/page-access';
import { followTopPage } from '@/navigation/router/router';
import type { PageProps } from '@/navigation/routes';
import styles from './access-mode-sheet.module.css';
import { blockedWallet } from './recover-access';

const isOfWallet = ({ accessTo, mode }: Refusal) =>
  accessTo === 'WALLET' || mode === 'HAS_NO_WALLET' || mode === 'BLOCKED';

/** Whoever has neither a line nor a wallet, as the page says it; the server's answer tells of one of the two. */
const hasNeither = ({ mode }: Refusal) => mode === 'OTT' || mode === 'NOT_BM_NOT_BRIVON';

/** What a page says of the wallet may no longer hold. */
const isToBeChecked = (rule: Refusal) => !rule.isCurrent && !rule.apiFailed && !isGuest() && isOfWallet(rule);

const givesReason = (rule: Refusal) =>
  rule.mode === 'HAS_NO_WALLET' || rule.mode === 'BLOCKED' || hasNeither(rule);

/**
 * Says why a page or an operation is closed to the customer, and how to open it. Meanwhile the server is asked about the
 * wallet: whoever can use theirs by now goes on, unless they have gone elsewhere.
 */
export default function AccessModeBottomSheet({
  data: rule,
  onResult,
  close,
}: PageProps<'/AccessModeBottomSheetPagePath'>) {
  const [known, setKnown] = useState(() => (isToBeChecked(rule) && !givesReason(rule) ? undefined : rule));
  const answered = (refusal?: Refusal, mayGoOn = true) => {
    // A blocked wallet stops only what asks for the secret code.
    if (refusal && (refusal.mode !== 'BLOCKED' || rule.mode === 'BLOCKED')) {
      const enableSelfSubscription = refusal.enableSelfSubscription || rule.enableSelfSubscription;
      return setKnown({
        ...refusal,
        enableSelfSubscription,
        mode: hasNeither(rule) ? rule.mode : refusal.mode,
      });
    }
    close();
    if (mayGoOn) onResult(true);
  };
  const onAnswer = useEffectEvent(answered);
  useEffect(() => {
    if (!isToBeChecked(rule)) return;
    const isOnTop = followTopPage();
    void askForRefusal.WALLET().then((answer) =>
      answer.match(
        (refusal) => onAnswer(refusal, isOnTop()),
        () => setKnown((before) => before ?? { ...rule, apiFailed: true }),
      ),
    );
  }, [rule]);

  if (!known) {
    return (
      <div className={styles.sheet}>
        <DefaultLoading color="transparent" />
      </div>
    );
  }
  if (known.apiFailed && !isGuest()) return <UnknownAccess rule={rule} onAnswer={answered} close={close} />;
  const signIn = () => {
    onResult(false);
    navigate('/goToLogin');
  };
  return <NoAccess rule={known} signIn={signIn} close={close} />;
}

type Ways = { signIn: () => void; close: () => void };

function NoAccess({ rule, ...ways }: { rule: Refusal } & Ways) {
  const { title, subtitle, button, onPressed = ways.close } = explain(rule, ways);
  return (
    <div className={styles.sheet}>
      <Texts title={title} subtitle={subtitle} />
      <BasicButton label={button} onPressed={onPressed} />
    </div>
  );
}

type Explanation = { title: string; subtitle: string; button: string; onPressed?: () => void };

function explain(rule: Refusal, { signIn, close }: Ways): Explanation {
  const { mode } = rule;
  // A rule needn't say whom it stops, and of a guest nobody knows whether they have a wallet.
  if (mode === 'GUEST' || (isGuest() && (!mode || mode === 'HAS_NO_WALLET'))) {
    return {
      title: S.title_guest_mode,
      subtitle: isOfWallet(rule) ? S.subTitle_guest_mode_my_wallet : S.subTitle_guest_mode_my_line,
      button: S.label_connect_now,
      onPressed: signIn,
    };
  }
  if (mode === 'BLOCKED') {
    const { title, description: subtitle, button, goOn } = blockedWallet(rule.allowUnlockAccount);
    const onPressed = () => {
      close();
      goOn();
    };
    return { title, subtitle, button, onPressed };
  }
  if (isOfWallet(rule)) {
    const title = S.title_dont_have_wallet;
    const button = S.button_dont_have_wallet;
    const openAccount = () => navigate('/SelfSubscriptionPagePath', rule.isLineCustomer);
    if (hasNeither(rule)) {
      const onPressed = mode === 'OTT' || rule.enableSelfSubscription ? openAccount : signIn;
      return { title, subtitle: S.subTitle_guest_mode_my_wallet, button, onPressed };
    }
    return rule.enableSelfSubscription
      ? { title, subtitle: S.subtitle_dont_have_wallet, button, onPressed: openAccount }
      : { title, subtitle: S.label_desactive_self_subscription, button: S.label_ok };
  }
  if (hasNeither(rule)) {
    return {
      title: S.title_guest_mode_my_line,
      subtitle: S.subTitle_guest_mode_my_line,
      button: S.label_connect_now,
      onPressed: signIn,
    };
  }
  return { title: S.title_not_has_access, subtitle: S.subTitle_not_has_access, button: S.label_ok };
}

/** The server couldn't tell: it is asked once more when the customer wants that. */
function UnknownAccess({
  rule: { accessTo, message },
  onAnswer,
  close,
}: {
  rule: Refusal;
  onAnswer: (refusal?: Refusal) => void;
  close: () => void;
}) {
  const submit = useCheck();
  const tryAgain = () => {
    if (!accessTo) return close();
    return submit(askForRefusal[accessTo], onAnswer, () => {
      close();
      messenger.showErrorSnackbar();
    });
  };
  return (
    <div className={styles.sheet}>
      <Texts title={S.title_unknown_mode} subtitle={isBlank(message) ? S.subTitle_unknown_mode : message} />
      <BasicButton label={S.label_btn_try_again} onPressed={tryAgain} />
      <BasicButton buttonType="outlined" buttonColor="secondary" label={S.label_cancel} onPressed={close} />
    </div>
  );
}

const Texts = ({ title, subtitle }: { title: string; subtitle: string }) => (
  <>
    <BasicText as="h1" textType="titleCustom1" text={title} />
    <BasicText as="p" textType="bodySmall" text={subtitle} color="var(--on-surface-variant)" />
  </>
);
