import type { Page } from '@playwright/test';
import { texts as fr } from '../../../src/l10n/fr';
import { button, heading } from '../../support/finders';
import { openLineService, pickNumber, searchBills, topUpBy } from '../../support/line';
import { lineMovements, type MoneyFlow, onCodePage, type Tap } from '../../support/money';

const withoutCode = (page: Page, tap: Tap) => tap(button(page, 'Confirmer'));
const checkoutButton = (page: Page) => page.frameLocator('iframe').getByRole('button', { name: 'Payer' });

export default [
  {
    name: 'a pass for another number',
    path: '/line/buy',
    booked: [-500],
    async reach({ page }) {
      await button(page, 'Pass').click();
      await button(page, /Pour un proche/).click();
      await pickNumber(page, '0708080808');
      await button(page, 'Pass mixtes').click();
      await button(page, /^Pass Mix Jour/).click();
      await button(page, 'Brivon Money').click();
    },
  },
  {
    name: 'a data package from the line’s credit',
    path: '/line/buy',
    booked: [-300],
    ledger: lineMovements,
    paid: (page) => heading(page, 'Pass Jour activé'),
    async reach({ page }) {
      await openLineService(page, 'Pass internet');
      await button(page, /Pour moi/).click();
      await button(page, /^Pass Jour/).click();
      await button(page, 'Crédit de ma ligne').click();
    },
  },
  {
    name: 'a top-up from the wallet',
    path: '/line/top-up',
    booked: [-2000],
    async reach({ page }) {
      await topUpBy(page, /Brivon Money$/);
      await button(page, /^2\s000 FCFA/).click();
      await button(page, fr.label_top_up_now).click();
    },
  },
  {
    name: 'a top-up by card',
    path: '/payment',
    isOnWebPage: true,
    booked: [500],
    ledger: lineMovements,
    confirm: (page, tap) => tap(checkoutButton(page)),
    paid: (page) => heading(page, 'Ligne rechargée'),
    async reach({ page }) {
      await topUpBy(page, /Carte bancaire/);
      await button(page, /^500 FCFA/).click();
      await button(page, fr.label_top_up_now).click();
      await button(page, 'Confirmer').click();
      await checkoutButton(page).waitFor();
    },
  },
  {
    name: 'a scratch card',
    path: '/line/scratch-card',
    booked: [1000],
    ledger: lineMovements,
    confirm: withoutCode,
    paid: (page) => heading(page, 'Ligne rechargée'),
    async reach({ page }) {
      await topUpBy(page, /Carte à gratter/);
      await page.getByLabel(fr.scratch_card_code).fill('11112222333344');
      await button(page, fr.label_top_up_now).click();
    },
  },
  {
    name: 'credit for another number',
    path: '/line/transfer',
    booked: [-525],
    ledger: lineMovements,
    confirm: onCodePage(),
    paid: (page) => heading(page, 'Crédit envoyé'),
    async reach({ page }) {
      await openLineService(page, 'Transfert de crédit');
      await pickNumber(page, '0708080808');
      await button(page, /^500 FCFA/).click();
      await button(page, fr.label_money_transfer_btn).click();
    },
  },
  {
    name: 'an emergency credit',
    path: '/line/sos',
    booked: [500],
    ledger: lineMovements,
    confirm: withoutCode,
    paid: (page) => heading(page, 'SOS crédit accordé'),
    async reach({ page }) {
      await openLineService(page, 'SOS crédit');
      await button(page, 'Appels').click();
      await button(page, /550/).click();
    },
  },
  {
    name: 'two bills',
    path: '/line/pay-bills',
    booked: [-21250],
    async reach({ page }) {
      await button(page, 'Mes factures').click();
      await searchBills(page, 'Mon numéro');
      await page.getByRole('checkbox', { name: fr.label_select_all }).check();
      await button(page, fr.label_pay_now).click();
    },
  },
] satisfies MoneyFlow[];
