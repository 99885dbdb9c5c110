/*
 * Maps the name of an organism to the form its data takes in the operator's templates, with
 * `'text'` at the leaves. The constants before the table are pieces that several entries share, so
 * a change to one reaches each block that uses it.
 */
import type { Form } from '../kit/forms';

const thumbnail: Form = { type: 'text', value: 'text' };
const price: Form = { value: 'text', currency: 'text' };

/**
 * `blocked` inside `pin_pad` is the field that `walletCardOf` adds to the destination of its
 * request.
 */
const destination: Form = {
  destinationType: 'text',
  routeName: 'text',
  screenName: 'text',
  title: 'text',
  url: 'text',
  index: 'text',
  access_mode: { accessTo: 'text', enable: 'text', mode: 'text' },
  pin_pad: { mode: 'text', isWallet: 'text', accessWallet: 'text', blocked: 'text' },
};

/**
 * This and the following pieces hold earlier ones, so the order matters: a `const` that is read
 * before its declaration throws while the module loads.
 */
const action: Form = { path: 'text', destinationModel: destination };
/**
 * The link is called `destination` here, while actions and tiles call the same form
 * `destinationModel`; the two keys are not interchangeable.
 */
const seeAll: Form = { label: 'text', show: 'text', destination };
const tiles: Form = { quickActions: [{ label: 'text', thumbnail, destinationModel: destination }], seeAll };
const walletCard: Form = { title: 'text', thumbnail, balance: price, qrCode: 'text', action };
const row: Form = { title: 'text', subTitle1: 'text', subTitle2: 'text', price, thumbnail };

/** How the operator's templates for home, wallet and recap write each kind of block. Other kinds need no entry. */
export const forms: Record<string, Form> = {
  org_card_s_balance_welcome: {
    text: 'text',
    msisdn: 'text',
    myLine: { label: 'text', balance: price, action },
    wallet: { label: 'text', wallet: price, action },
  },
  org_card_s_balance_v2: walletCard,
  org_card_myline_balance: { label: 'text', balance: price, action, destinationModel: destination },
  org_quickactions_small: tiles,
  org_quick_action_carousel: tiles,
  org_content_banner: { items: [{ label: 'text', cover: thumbnail, destinationModel: destination }], action },
  org_story_carousel: { items: [{ itemId: 'text', title: 'text', thumbnail, items: [thumbnail] }] },
  org_details_l_transaction_list: { transactions: [{ date: 'text', items: [row] }], seeAll },
  org_recap: {
    items: [
      {
        sectionTitle: 'text',
        title: 'text',
        subTitle: 'text',
        thumbnail,
        items: [{ title: 'text', subTitle1: 'text' }],
        footer: { label: 'text', price },
      },
    ],
  },
  org_sticked_buttons: { labelButton: 'text', enableConfirm: 'text', destinationModel: destination, action },
};
