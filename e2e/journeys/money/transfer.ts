import { texts as fr } from '../../../src/l10n/fr';
import { button, heading } from '../../support/finders';
import { lineMovements, type MoneyFlow } from '../../support/money';
import { chooseNumber, openFromWallet, reachRecapOfSeveral, transferNow } from '../../support/transfers';

export default [
  {
    name: 'a transfer to one person',
    path: '/wallet/transfer',
    booked: [-2150],
    async reach({ page }) {
      await button(page, 'Transfert d’argent').click();
      await chooseNumber(page, '0744556677');
      await transferNow(page, '2000');
    },
  },
  {
    name: 'a transfer between own wallets',
    path: '/wallet/transfer-inter-accounts',
    booked: [-3000],
    async reach({ page }) {
      await openFromWallet(page, 'Vers mon épargne');
      await page.getByRole('combobox', { name: fr.label_transfer_from }).selectOption('main');
      await button(page, fr.label_btn_next).click();
      await transferNow(page, '3000');
    },
    paid: (page) => heading(page, 'Transfert effectué'),
  },
  {
    name: 'a transfer to several people',
    path: '/wallet/transfer-multiple',
    requests: 2,
    booked: [-1000, -1000],
    reach: ({ page }) => reachRecapOfSeveral(page, ['0708080808', '0505050505'], '1000'),
    paid: (page) => heading(page, fr.label_transfer_completed),
    unknown: (page) => page.getByText(fr.label_unconfirmed, { exact: true }),
  },
  {
    name: 'a data transfer',
    path: '/line/data-transfer',
    booked: [-500],
    async reach({ page }) {
      await openFromWallet(page, 'Partager internet');
      await button(page, /Pass Mix Mois/).click();
      await page.getByRole('textbox', { name: fr.label_transfer_value }).fill('500');
      await button(page, fr.label_select_number).click();
      await chooseNumber(page, '0708080808');
      await button(page, fr.label_transfer_now).click();
    },
    confirm: (page, tap) => tap(button(page, 'Confirmer')),
    ledger: lineMovements,
    paid: (page) => heading(page, 'Partage réussi'),
  },
] satisfies MoneyFlow[];
