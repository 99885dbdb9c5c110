import { S } from '@/l10n/texts';
import { openPage } from '@/navigation/destinations';
import type { PageProps } from '@/navigation/routes';
import { AccountFrame } from './account-frame';
import { EntryList } from './entry-list';
import { shareApp } from './share-app';

const REFERRAL = '/ReferralMainPagePath';

export default function SharePage({ data: link }: PageProps<'/SharePagePath'>) {
  const entries = [
    {
      title: S.label_title_referral,
      icon: 'atom_atom_secondaryicon_parainage_outline.svg',
      path: REFERRAL,
      onTap: () =>
        openPage({
          routeName: REFERRAL,
          screenName: 'REFERRAL',
          body: { screenName: 'REFERRAL' },
        }),
    },
    {
      title: S.share_link_app,
      icon: 'atom_secondaryicon_share.svg',
      onTap: () => shareApp(link),
    },
  ];
  return (
    <AccountFrame title={S.label_share}>
      <EntryList entries={entries} />
    </AccountFrame>
  );
}
