import { money } from '../../kit/formats';
import type { Said } from '../../kit/kit';
import { book, booksOf } from '../../operator/books';
import { fail, type Run, type Step, service } from './engine';
import { behindSecretCode, button, choices, ending, form, headline, input, paragraph, table } from './scenes';

interface Operation {
  operation: string;
  title: Said;
  /** What the balance changes by, for each franc. */
  sign: 1 | -1;
}

const OPERATIONS = new Map<unknown, Operation>([
  ['withdraw', { operation: 'CASH_OUT', title: { fr: 'Retrait', en: 'Withdrawal', ar: 'سحب' }, sign: -1 }],
  ['deposit', { operation: 'CASH_IN', title: { fr: 'Dépôt', en: 'Deposit', ar: 'إيداع' }, sign: 1 }],
]);

const POINTS_OF_SALE = [
  'Kiosque Adjamé Liberté',
  'Boutique Cocody Angré',
  'Agence du Plateau',
  'Kiosque Yopougon Siporex',
];
const [LEAST, MOST] = [500, 500_000];

function details(run: Run, operation: Operation): Step {
  const { t, say } = run;
  const list = POINTS_OF_SALE.map((label) => ({ id: label, label }));
  const label = t('Point de vente', 'Point of sale');
  return {
    scene: form(
      [
        headline(say(operation.title)),
        { type: 'dropdown', data: { name: 'place', label, theme: 'default', is_required: true, list } },
        input('currency', 'amount', t('Montant', 'Amount'), {
          currency: 'XOF',
          min_number: LEAST,
          max_number: MOST,
        }),
      ],
      [button(t('Continuer', 'Continue'))],
    ),
    answer(given) {
      const amount = Number(given.amount);
      const place = POINTS_OF_SALE.find((name) => name === given.place);
      if (!place || !Number.isInteger(amount) || amount < LEAST || amount > MOST) fail('form');
      return recap(run, operation, place, amount);
    },
  };
}

function recap(run: Run, { operation, title, sign }: Operation, counterpart: string, amount: number): Step {
  const { t, say, customer } = run;
  const fee = sign < 0 ? Math.ceil(amount / 100) : 0;
  const carryOut = () => {
    const { id } = book(run, { operation, title, counterpart, amount: sign * amount - fee, fee });
    const balance = `${money(booksOf(customer).balance)} FCFA`;
    const rest = t(`Référence ${id}\nNouveau solde : ${balance}`, `Reference ${id}\nNew balance: ${balance}`);
    const done = `${say(title)} ${t('effectué', 'completed')}`;
    return ending(run, 'done', done, `${money(amount)} FCFA · ${counterpart}\n${rest}`);
  };
  return {
    scene: form(
      [
        headline(t('Récapitulatif', 'Summary')),
        table(
          [t('Point de vente', 'Point of sale'), counterpart],
          [say(title), `${money(amount)} FCFA`],
          [t('Frais', 'Fees'), `${money(fee)} FCFA`],
          [t('Total', 'Total'), `${money(amount + fee)} FCFA`, 22],
        ),
      ],
      [button(t('Confirmer', 'Confirm'))],
    ),
    answer: () => behindSecretCode(run, carryOut),
  };
}

service('withdraw-deposit', (run) => {
  const { t, customer } = run;
  if (!customer.secretCode) fail('noAccess');
  return {
    scene: form([
      headline(t('Retirer ou déposer', 'Withdraw or deposit')),
      paragraph(t('Des espèces, dans un point de vente Brivon.', 'Cash, at a Brivon point of sale.')),
      choices(
        ['withdraw', 'local_atm', t('Retirer de l’argent', 'Withdraw money'), t('1 % de frais', '1% fee')],
        ['deposit', 'savings', t('Déposer de l’argent', 'Deposit money'), t('Sans frais', 'No fee')],
      ),
    ]),
    answer: ({ choice }) => details(run, OPERATIONS.get(choice) ?? fail('form')),
  };
});
