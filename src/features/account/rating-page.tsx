import { track } from '@/core/analytics';
import { openStore } from '@/core/open-link';
import { settings } from '@/core/settings';
import { BasicButton } from '@/design/buttons/button';
import { PageButtons } from '@/design/buttons/page-buttons';
import { LottieAnimation } from '@/design/pictures/lottie-animation';
import { BasicText } from '@/design/text/text';
import { S } from '@/l10n/texts';
import { openBrowserTabAfterWait } from '@/navigation/links/browser-tab';
import type { PageProps } from '@/navigation/routes';
import { isIphone } from '@/platform/device';
import { AccountFrame } from './account-frame';
import { withGlobalText } from './global-text';
import styles from './pages.module.css';

/** Without an entry in the phone's store, the operator's own page of the app stands for it. */
const rate = () =>
  settings.appStoreId && !isIphone()
    ? openStore()
    : withGlobalText('deepLink', (link) => link && openBrowserTabAfterWait(link));

export default function RatingPage({ close }: PageProps<'/RatingPage'>) {
  const notNow = () => {
    track('Not Now Button Clicked', { organism_title: 'Rate the application', organism_type: 'org_empty' });
    close();
  };
  return (
    <AccountFrame title={S.label_rate_application}>
      <div className={styles.customer}>
        <LottieAnimation name="rating.json" size={260} />
        <BasicText as="p" textType="titleMedium" text={S.text_rating} maxLines={4} textAlign="center" />
      </div>
      <PageButtons>
        <BasicButton label={S.label_rating_btn1} onPressed={rate} />
        <BasicButton
          buttonType="outlined"
          buttonColor="secondary"
          label={S.label_rating_btn2}
          onPressed={rate}
        />
        <BasicButton buttonType="text" label={S.label_rating_btn3} onPressed={notNow} />
      </PageButtons>
    </AccountFrame>
  );
}
