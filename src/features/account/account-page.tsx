import { useEffect } from 'react';
import { isGuest } from '@/app-state/access';
import { useSession } from '@/app-state/use-session';
import { trackScreen } from '@/core/analytics';
import { settings } from '@/core/settings';
import { isBlank } from '@/core/text';
import { useReadableNumber } from '@/core/use-readable-number';
import { BasicButton } from '@/design/buttons/button';
import { PageButtons } from '@/design/buttons/page-buttons';
import { MyProfilePicture } from '@/design/pictures/avatar';
import { BasicText } from '@/design/text/text';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import { AccountFrame } from './account-frame';
import { type Entry, EntryList } from './entry-list';
import styles from './pages.module.css';
import { shareApp } from './share-app';
import { useSignOut } from './sign-out';

/** Who is signed in, and all that is theirs. */
export default function AccountPage() {
  const guest = useSession(isGuest);
  const userName = useUserName();
  const askToSignOut = useSignOut();
  // The collector knows the page and the tab that holds it as two screens.
  useEffect(() => trackScreen('Account Page '), []);
  return (
    <AccountFrame title={S.label_my_profile_navigation_bottom}>
      <div className={styles.customer}>
        <MyProfilePicture size="large" />
        <BasicText textType="headlineSmallCustom1" text={userName} maxLines={1} />
      </div>
      <EntryList title={S.label_main_actions_profile} name="Main actions" entries={useMainActions()} />
      <EntryList title={S.label_other_actions_profile} name="Other actions" entries={otherActions()} />
      {!guest && (
        <PageButtons>
          <BasicButton
            buttonType="outlined"
            buttonColor="secondary"
            label={S.label_logout}
            onPressed={askToSignOut}
          />
        </PageButtons>
      )}
    </AccountFrame>
  );
}

/** The customer's name; the number for whoever has given none. */
function useUserName(): string {
  const name = useSession(({ user, msisdn }) => (isBlank(user?.name) ? msisdn : user?.name)) ?? '';
  const isNumber = /^\+?\d+$/.test(name);
  const number = useReadableNumber(isNumber ? name : '');
  return isNumber ? number : name;
}

function useMainActions(): Entry[] {
  const hasWallets = useSession(
    ({ globalSettings }) => String(globalSettings?.isBrivonMoneyActivated) !== 'false',
  );
  const entries = [
    {
      title: S.label_my_favorites,
      icon: 'atom_secondaryicon_favorites.svg',
      path: '/MyFavoritesChoicePath',
      event: 'My Favorites Button Clicked',
    },
    {
      title: S.label_my_purchases,
      icon: 'atom_secondaryicon_purchases.svg',
      path: '/PurchasePage',
      event: 'My Purchases Button Clicked',
    },
    {
      title: S.label_my_informations,
      icon: 'atom_secondaryicon_personalinfos.svg',
      path: '/MyInformationsPage',
      event: 'My Informations Button Clicked',
    },
    hasWallets && {
      title: S.label_item_my_brivon_money,
      icon: 'atom_secondaryicon_wallet.svg',
      path: '/MyBrivonMoneyPage',
      event: 'My Brivon Money Button Clicked',
    },
  ];
  return entries.filter((entry) => entry !== false);
}

function otherActions(): Entry[] {
  const entries: (Entry | false)[] = [
    {
      title: S.label_settings,
      icon: 'atom_secondaryicon_settings.svg',
      path: '/SettingsPage',
      event: 'Settings Button Clicked',
    },
    {
      title: S.label_rate_application,
      icon: 'atom_secondaryicon_rate.svg',
      path: '/RatingPage',
      event: 'Rate The Application Button Clicked',
      properties: { rate_confirmation: '' },
    },
    {
      title: S.label_assistance,
      icon: 'atom_secondaryicon_assistance_outlined.svg',
      path: '/AssistancePagePath',
      event: 'Assistance Button Clicked',
    },
    {
      title: S.label_share,
      icon: 'atom_secondaryicon_share.svg',
      event: 'Share The Application Button Clicked',
      onTap: () => (settings.enableReferral ? navigate('/SharePagePath') : shareApp()),
    },
    settings.enableGeneralLog && {
      title: 'Mode debug Remote APP',
      icon: 'atom_primaryicon_setting_outlined.svg',
      path: '/LogRemotePage',
    },
  ];
  return entries.filter((entry) => entry !== false);
}
