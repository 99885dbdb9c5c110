import { S } from '@/l10n/texts';
import { AccountFrame } from './account-frame';
import { EntryList } from './entry-list';

export default function SettingsPage() {
  const entries = [
    {
      title: S.label_language,
      icon: 'atom_secondaryicon_globe_outlined.svg',
      path: '/LanguagePage',
      event: 'Language Button Clicked',
    },
    {
      title: S.label_about,
      icon: 'atom_secondaryicon_info_outlined.svg',
      path: '/MainAboutPage',
      event: 'About Button Clicked',
    },
    {
      title: S.label_scan_tickets,
      icon: 'atom_secondaryicon_qrcode_outlined.svg',
      path: '/VerifyEventIdPagePath',
      event: 'Scan Tickets Button Clicked',
    },
    { title: S.title_app_theme, icon: 'atom_secondaryicon_theme_outlined.svg', path: '/themePagePath' },
  ];
  return (
    <AccountFrame title={S.label_settings}>
      <EntryList entries={entries} name="Settings" />
    </AccountFrame>
  );
}
