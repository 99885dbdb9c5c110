/*
 * Offers to pay a merchant in 3 or 6 instalments, as a service of the engine. It checks the amount
 * and merchant it is given, shows the plans, and books the first instalment once the customer has
 * passed the secret code. `instalment` is used for the offer, the booking and the closing text, so
 * the three agree.
 */
import { money } from '../../kit/formats';
import { book } from '../../operator/books';
import { fail, service } from './engine';
import { behindSecretCode, button, ending, form, headline, paragraph } from './scenes';

const MONTHS = [3, 6];
/** For each month of the loan. */
const INTEREST = 0.01;
const TITLE = { fr: 'Mensualité Nuvra', en: 'Nuvra installment', ar: 'قسط نوفرا' };

/** The lender pays the merchant, and takes the first instalment from the wallet at once. */
service('loan', (run) => {
  const { t } = run;
  const { TOTAL_AMOUNT, MERCHANT_CODE } = Object(run.input.PARAMS);
  const total = Number(TOTAL_AMOUNT);
  // Written as a negation so that NaN, which a missing or unreadable amount gives, fails as well
  // as zero.
  if (!(total > 0) || !MERCHANT_CODE) fail('input');
  // Interest is on the whole loan for each month: 30,000 over 3 months gives 10,000 + 300 =
  // 10,300, and over 6 months 5,000 + 300 = 5,300.
  const instalment = (months: number) => Math.round(total / months + total * INTEREST);
  const list = MONTHS.map((months) => ({
    id: String(months),
    text: t(`En ${months} fois`, `In ${months} instalments`),
    desc: `${money(instalment(months))} FCFA ${t('par mois', 'a month')}`,
  }));
  const terms = {
    name: 'terms',
    theme: 'checkbox',
    must_be: true,
    text: t('J’accepte les conditions du prêt', 'I accept the terms of the loan'),
    desc: t('La première mensualité est prélevée aujourd’hui.', 'The first installment is taken today.'),
  };
  return {
    scene: form(
      [
        headline(t('Payer en plusieurs fois', 'Pay in installments')),
        paragraph(
          t(`Nuvra règle ${money(total)} FCFA au marchand.`, `Nuvra pays the merchant ${money(total)} FCFA.`),
        ),
        { type: 'radiobutton', data: { name: 'months', is_required: true, list } },
        { type: 'checkbox', data: terms },
      ],
      [button(t('Confirmer', 'Confirm'))],
    ),
    answer(given) {
      const months = Number(given.months);
      // The form comes from outside, so the months must be among those offered and the terms
      // exactly `true`.
      if (!MONTHS.includes(months) || given.terms !== true) fail('form');
      return behindSecretCode(run, () => {
        book(run, {
          operation: 'LOAN',
          title: TITLE,
          counterpart: 'Nuvra',
          amount: -instalment(months),
          fee: 0,
        });
        // One instalment is already taken, so 3 months leave 2. Non-breaking spaces keep the sum
        // on one line.
        const rest = `${months - 1} × ${money(instalment(months))} FCFA`.replaceAll(' ', '\u00a0');
        const text = t(
          `Le marchand est payé. Il vous reste ${rest}.`,
          `The merchant is paid. ${rest} remain.`,
        );
        return ending(run, 'done', t('Prêt accordé', 'Loan granted'), text);
      });
    },
  };
});
