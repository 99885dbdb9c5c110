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
import styles from './assistance.module.css';
import { AssistanceFrame } from './assistance-frame';

/**
 * Opens the web page that the operator has put in place of one of the app's own, under the first of these keys that it
 * sends; `open` gets nothing where there is none.
 */
async function openPageOf(keys: string[], open: (url?: string) => unknown): Promise<void> {
  // On a first visit the settings may still be on their way.
  if (!session.globalSettings && !(await messenger.cover(globalSettings(), 'callsOff'))) return;
  const all = session.globalSettings ?? {};
  const url = all[keys.find((key) => key in all) ?? ''];
  open(typeof url === 'string' && !isBlank(url) ? url : undefined);
}

function openFaq(url?: string): void {
  if (url) navigate('/InAppWebViewPage', { arguments: { url } });
  else navigate('/CustomerServicePagePath');
}

function openShops(url?: string) {
  if (url) return navigate('/InAppBrowser', { arguments: { url } });
  if (isGuest()) return navigate('/AccessModeBottomSheetPagePath', { mode: 'GUEST', enable: false });
  navigate('/ShopLocatorPagePath');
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
    open: () => openPageOf(['createClaimUrl', 'claimUrl'], (url) => navigate('/MyClaimsPagePath', url)),
  },
  {
    isHidden: !settings.isFaqActivated,
    title: S.label_FAQ,
    icon: 'atom_secondaryicon_faq_outlined.svg',
    event: 'FAQ Clicked',
    open: () => openPageOf(['faqUrl'], openFaq),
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
    open: () => openPageOf(['storeUrl'], openShops),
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
