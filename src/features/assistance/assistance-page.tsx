import { globalSettings } from '@/api/global-settings';
import { session } from '@/api/session';
import { isGuest } from '@/app-state/access';
import { track } from '@/core/analytics';
import { settings } from '@/core/settings';
import { isBlank } from '@/core/text';
import { CardDescriptionSingleTitle } from '@/design/cards/card-description-single-title';
import { messenger } from '@/design/feedback/messenger';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import { askForPermission } from '@/platform/permissions';
import styles from './assistance.module.css';
import { AssistanceFrame } from './assistance-frame';

/** The web page that the operator has put in place of one of the app's own, under the first of these keys that it sends. */
async function webPageOf(...keys: string[]): Promise<string | undefined | 'calledOff'> {
  // On a first visit the settings may still be on their way.
  if (!session.globalSettings && !(await messenger.cover(globalSettings(), 'callsOff'))) return 'calledOff';
  const all = session.globalSettings ?? {};
  const url = all[keys.find((key) => key in all) ?? ''];
  return typeof url === 'string' && !isBlank(url) ? url : undefined;
}

async function openFaq(): Promise<void> {
  const url = await webPageOf('faqUrl');
  if (url === 'calledOff') return;
  if (url) navigate('/InAppWebViewPage', { arguments: { url } });
  else navigate('/CustomerServicePagePath');
}

async function openShops(): Promise<void> {
  const url = await webPageOf('storeUrl');
  if (url === 'calledOff') return;
  if (url) navigate('/InAppBrowser', { arguments: { url } });
  else if (isGuest()) navigate('/AccessModeBottomSheetPagePath', { mode: 'GUEST', enable: false });
  else navigate('/ShopLocatorPagePath', (await askForPermission('location')) === 'granted');
}

const entries = () => [
  {
    isHidden: settings.hideContactAgent,
    title: S.label_chat,
    icon: 'atom_secondaryicon_chat_outlined.svg',
    event: 'Chat Button Clicked',
    open: () => navigate('/assistanceChat'),
  },
  {
    isHidden: !settings.allowClaims,
    title: S.label_claims,
    icon: 'atom_secondaryicon_makeclaim.svg',
    event: 'Claims Button Clicked',
    open: async () => navigate('/MyClaimsPagePath', await webPageOf('createClaimUrl', 'claimUrl')),
  },
  {
    isHidden: !settings.isFaqActivated,
    title: S.label_FAQ,
    icon: 'atom_secondaryicon_faq_outlined.svg',
    event: 'FAQ Clicked',
    open: openFaq,
  },
  {
    title: S.label_customer_service,
    icon: 'atom_secondaryicon_customerservices_outlined.svg',
    event: 'Customer Service Button Clicked',
    open: () => navigate('/CustomerServicePagePath'),
  },
  {
    title: S.label_shop_locator,
    icon: 'atom_secondaryicon_store_outlined.svg',
    event: 'Shop Locator Button Clicked',
    open: openShops,
  },
];

export default function AssistancePage() {
  const shown = entries().filter(({ isHidden }) => !isHidden);
  return (
    <AssistanceFrame title={S.label_assistance}>
      <div className={styles.cards}>
        {shown.map(({ title, icon, event, open }) => (
          <CardDescriptionSingleTitle
            key={event}
            title={title}
            icon={icon}
            onTap={() => {
              track(event, { organism_title: 'Assistance', organism_type: 'org_card_description_datapass' });
              void open();
            }}
          />
        ))}
      </div>
    </AssistanceFrame>
  );
}
