// What the app still holds when its pages are closed again.
import type { BrowserContext, CDPSession, Page } from '@playwright/test';
import { TERMS_PDF } from '../sandbox/samples/terms';

/** Opens a page as a tapped notification does: a link would start the app anew. */
const to = (routeName: string, screenName?: string, more?: object) => (page: Page) =>
  page.evaluate(
    (destinationModel) =>
      navigator.serviceWorker.dispatchEvent(new MessageEvent('message', { data: { destinationModel } })),
    JSON.stringify({ routeName, screenName, body: { screenName }, ...more }),
  );

const toMap = (page: Page) => page.getByRole('button', { name: 'Boutiques', exact: true }).first().click();

const THIRTY_PAGES = [
  toMap,
  to('/PdfPagePath', undefined, { itemId: TERMS_PDF.fr }),
  to('/TavikTvPagePath', 'TAVIK_TV', {
    withAuth: true,
    action: { path: '/tv-token' },
    body: { authMethodCodename: 'velko-ulvo-jwt' },
  }),
  to('/MoneyTransferWalletPagePath', 'TRANSFER_MONEY_WALLET'),
  to('/PayMerchantPagePath', 'PAY_MERCHANT'),
  to('/TopUpMainPage', 'CONTACT_CHOICE', { body: { screenName: 'CONTACT_CHOICE', actionType: 'TOP_UP' } }),
  to('/ByPassMainPage', 'CONTACT_CHOICE', { body: { screenName: 'CONTACT_CHOICE', actionType: 'BUY_PASS' } }),
  to('/MoreFeaturesPage', 'MORE_FEATURES'),
  to('/ResidentialOffersPagePath', 'RESIDENTIAL_OFFERS'),
  to('/BasicScreenPagePath', 'GIFT_CARDS'),
  to('/BasicScreenPagePath', 'NEWS'),
  to('/termsAndConditionsPagePath', 'TERMS'),
  to('/MyBillsMainPage'),
  to('/QrCodeDynamicPagePath'),
  to('/AssistancePagePath'),
  to('/CreateClaimPagePath'),
  to('/CustomerServicePagePath'),
  to('/CanMainPagePath'),
  to('/ZarozeDiMainPagePath'),
  to('/SearchPagePath'),
  to('/NotificationPath'),
  to('/AccountTab'),
  to('/MyInformationsPage'),
  to('/changeAvatarPage'),
  to('/MyBrivonMoneyPage'),
  to('/MyFavoritesChoicePath'),
  to('/PurchasePage'),
  to('/SettingsPage'),
  to('/MainAboutPage'),
  to('/SharePagePath'),
];
const TIME_TO_LOOK = 700;

/** Without a locator: the browser would hold what it has found. */
async function untilHome(page: Page, isShown: boolean): Promise<void> {
  const isHome = () =>
    page.evaluate(() => [...document.querySelectorAll('nav')].some((tabs) => !tabs.closest('[inert]')));
  for (let tries = 0; (await isHome()) !== isShown; tries++) {
    if (tries > 300) throw new Error(isShown ? 'A page did not close.' : 'A page did not open.');
    await page.waitForTimeout(100);
  }
}

/** Without compiled code and the browser's own, which grow for as long as the browser finds something to speed up. */
async function bytesOfData(session: CDPSession): Promise<number> {
  let text = '';
  const add = ({ chunk }: { chunk: string }) => {
    text += chunk;
  };
  await session.on('HeapProfiler.addHeapSnapshotChunk', add).send('HeapProfiler.takeHeapSnapshot');
  session.off('HeapProfiler.addHeapSnapshotChunk', add);
  const { snapshot, nodes } = JSON.parse(text);
  const {
    node_fields: fields,
    node_types: [types],
  } = snapshot.meta;
  let bytes = 0;
  for (let at = 0; at < nodes.length; at += fields.length) {
    if (/^(object|array|closure|.*string)$/.test(types[nodes[at]]))
      bytes += nodes[at + fields.indexOf('self_size')];
  }
  return bytes;
}

/** The script's data, the elements and the listeners after thirty pages, and after the same thirty once more. */
export async function heldMemory(context: BrowserContext): Promise<string[]> {
  await context.grantPermissions(['geolocation']);
  await context.setGeolocation({ latitude: 5.32, longitude: -4.02 });
  const page = await context.newPage();
  const session = await context.newCDPSession(page);
  await page.goto('/');
  await untilHome(page, true);

  async function afterThirty(): Promise<string> {
    for (const open of THIRTY_PAGES) {
      await open(page);
      await untilHome(page, false);
      await page.waitForTimeout(TIME_TO_LOOK);
      await to('/backToRoot')(page);
      await untilHome(page, true);
    }
    await page.waitForTimeout(3 * TIME_TO_LOOK);
    const bytes = await bytesOfData(session);
    // The counters hold what is let go of until it is collected, and the second time takes what the first has freed.
    for (const _ of [1, 2]) await session.send('HeapProfiler.collectGarbage');
    const { nodes, jsEventListeners } = await session.send('Memory.getDOMCounters');
    return `${(bytes / 1e6).toFixed(2)} MB, ${nodes} nodes, ${jsEventListeners} listeners`;
  }

  const held = [await afterThirty(), await afterThirty()];
  await page.close();
  return held;
}
