import { useEffect, useRef, useState } from 'react';
import { isNetworkFailure, messageOf } from '@/api/error-messages';
import { globalSettings } from '@/api/global-settings';
import { remember, session } from '@/api/session';
import { firstPageAfterSignIn } from '@/app-state/page-after-sign-in';
import { BasicButton } from '@/design/buttons/button';
import { messenger } from '@/design/feedback/messenger';
import { CommonScaffold } from '@/design/page/page-frame';
import { Icon } from '@/design/pictures/icon';
import { BasicText } from '@/design/text/text';
import { useSubmission } from '@/engine/submission';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import { preloadPage } from '@/navigation/router/page-view';
import { pagesOnTop } from '@/navigation/router/router';
import type { PageProps } from '@/navigation/routes';
import { type ConnectivityType, useConnectivity } from '@/platform/connectivity';
import { LanguageChoice } from './language-choice';
import { authDedud } from './sign-in-api';
import { trackSignIn } from './sign-in-events';
import { enterApp, startByLine } from './start-session';
import styles from './welcome-page.module.css';

/** Where the app begins for whoever isn't signed in. */
export default function WelcomePage({ data: line }: Partial<PageProps<'/WelcomePage'>>) {
  const connection = useConnectionForSignIn();
  const submit = useSubmission();
  const isTapped = useRef(false);
  useEffect(loadNextPages, []);
  useEffect(() => {
    void line?.then((login) => {
      // Whoever has gone on meanwhile isn't called back.
      const isWaiting = !isTapped.current && !session.token && pagesOnTop().at(-1) === '/WelcomePage';
      if (login && isWaiting) void startByLine(login).then((page) => navigate(page));
    });
  }, [line]);

  const continueWithMyLine = () => {
    trackSignIn('Use Mobile Connect Button Clicked');
    return submit(authDedud, enterApp, (failure) => {
      trackSignIn('Connection Failed');
      messenger.showErrorSnackbar(
        isNetworkFailure(failure) ? messageOf(failure) : S.error_line_not_recognised,
      );
    });
  };
  const askForNumber = () => {
    trackSignIn(
      connection === 'mobile' ? 'Connect With Mobile Number Button Clicked' : 'Connect Button Clicked',
    );
    navigate('/VerifyPhoneNumberPage');
  };

  return (
    <CommonScaffold>
      <div className={styles.welcome}>
        <div className={styles.poster}>
          <Icon name="atom_tavik.svg" size={48} className={styles.mark} />
          <BasicText
            textType="headlineMedium"
            text={S.label_welcome_to_tavik}
            as="h1"
            className={styles.title}
          />
          <BasicText textType="bodyLarge" text={S.welcome_page_text} as="p" color="inherit" />
          <Icon name="welcome_banner_vux.svg" size={{ width: 360, height: 176 }} className={styles.people} />
        </div>
        <div
          className={styles.ways}
          data-bottom-bar
          onClickCapture={() => {
            isTapped.current = true;
          }}
        >
          {connection === 'mobile' && (
            <BasicButton label={S.label_continue_with_my_line} onPressed={continueWithMyLine} />
          )}
          <BasicButton
            label={connection === 'mobile' ? S.label_use_another_number : S.label_get_started}
            buttonType={connection === 'mobile' ? 'outlined' : 'filled'}
            onPressed={askForNumber}
          />
          {connection === 'wifi' && (
            <BasicText
              textType="bodySmall"
              textAlign="center"
              text={S.label_disable_wifi}
              as="p"
              color="var(--on-surface-variant)"
            />
          )}
          <BasicButton
            label={S.label_continue_as_guest}
            buttonType="text"
            buttonColor="secondary"
            onPressed={continueAsGuest}
          />
        </div>
        <LanguageChoice />
      </div>
    </CommonScaffold>
  );
}

/** So that they open at once, also over a slow network. */
function loadNextPages() {
  for (const page of ['/VerifyPhoneNumberPage', '/verifyCodeOTPPage']) preloadPage(page).catch(() => {});
}

/** How the phone is connected, while the operator recognises its own lines; else nothing. */
function useConnectionForSignIn(): ConnectivityType | undefined {
  const connection = useConnectivity();
  const [isActivated, setActivated] = useState(false);
  useEffect(() => {
    globalSettings(true).then((answer) =>
      setActivated(answer.unwrapOr(undefined)?.isDedudActivated === true),
    );
  }, []);
  return isActivated ? connection : undefined;
}

/** Guests have nobody to consent to, so they are never asked for it. They no longer wait for a code either. */
function continueAsGuest() {
  trackSignIn('Guest Button Clicked');
  void remember({ showBottomSheetCollectData: true, codeSentAt: undefined });
  navigate(firstPageAfterSignIn());
}
