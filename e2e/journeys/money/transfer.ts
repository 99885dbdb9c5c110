import { texts as fr } from '../../../src/l10n/fr';
import { button, heading } from '../../support/finders';
import { pressBack, resultRead } from '../../support/finger';
import { lineMovements, type MoneyFlow, onKeypad } from '../../support/money';
import { confirmWithCode } from '../../support/secret-code';
import {
  callOffSeveral,
  chooseNumber,
  openFromWallet,
  reachRecapOfSeveral,
  sendToSeveral,
  transferNow,
} from '../../support/transfers';

const PEOPLE = ['0708080808', '0505050505'];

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
    reach: ({ page }) => reachRecapOfSeveral(page, PEOPLE, '1000'),
    paid: (page) => heading(page, fr.label_transfer_completed),
    unknown: (page) => page.getByText(fr.label_unconfirmed, { exact: true }),
  },
  {
    name: 'a transfer to several people that was called off and corrected',
    path: '/wallet/transfer-multiple',
    requests: 2,
    booked: [-1000, -1000],
    async reach({ page }) {
      await reachRecapOfSeveral(page, PEOPLE, '10000');
      await callOffSeveral(page);
      await pressBack(page);
      await transferNow(page, '1000');
      await page.getByText('Total à payer').waitFor();
    },
    paid: (page) => heading(page, fr.label_transfer_completed),
    unknown: (page) => page.getByText(fr.label_unconfirmed, { exact: true }),
  },
  {
    name: 'a second transfer to the same people',
    path: '/payments/second',
    requests: 2,
    booked: [-1000, -1000],
    async reach({ page }) {
      await reachRecapOfSeveral(page, PEOPLE, '1000');
      await confirmWithCode(page);
      await heading(page, fr.label_transfer_completed).waitFor();
      await resultRead(page);
      await pressBack(page);
      await button(page, 'Envoi groupé').click();
      await sendToSeveral(page, PEOPLE, '1000');
    },
    async confirm(page, tap) {
      await onKeypad()(page, tap);
      const question = page.getByRole('dialog', { name: 'Payer une seconde fois ?' });
      const names = ['Yasmine Haddad', 'Fatou Traoré'];
      // Whoever's answer has come first is asked about first.
      if ((await question.textContent())?.includes('Fatou Traoré')) names.reverse();
      for (const name of names)
        await tap(question.filter({ hasText: name }).getByRole('button', { name: fr.label_continue }));
    },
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
