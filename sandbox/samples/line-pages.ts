/*
 * Describes the pages where a line is topped up, given a pass or data, or has its bills looked up.
 * The first three differ only in route and `actionType` and are plain values; the bills page is a
 * function because its search labels need a language.
 */
import { type Destination, page, type Say } from './sample';

const forWhom = (routeName: string, actionType: string) =>
  page(routeName, 'CONTACT_CHOICE', { body: { actionType } });

export const topUpPage = forWhom('/TopUpMainPage', 'TOP_UP');
export const passPage = forWhom('/ByPassMainPage', 'BUY_PASS');
export const dataPage = forWhom('/DataPackageMainPage', 'BUY_DATA_PACKAGE');

export const billsPage = (say: Say): Destination =>
  page('/MyBillsMainPage', undefined, {
    body: {
      multiple: true,
      searchChoices: [
        { type: 'MY_PHONE_NUMBER', label: say({ fr: 'Mon numéro', en: 'My number', ar: 'رقمي' }) },
        { type: 'PHONE', label: say({ fr: 'Autre numéro', en: 'Another number', ar: 'رقم آخر' }) },
        {
          type: 'CUSTOMER_ID',
          label: say({ fr: 'Identifiant client', en: 'Customer ID', ar: 'معرّف العميل' }),
        },
      ],
    },
  });
