import { command } from '../../kit/commands';
import { dateFormat, homeNumber, money } from '../../kit/formats';
import { refuse } from '../../kit/kit';
import { pdf } from '../../kit/pdf';

const MONTHLY_FEE = 5_000;

/** Each line has a bill for every month that has begun; its reference is that month, "2026-11". */
command('DOWNLOAD_BILLS', ({ customer, say }, { itemId }) => {
  const month = new Date(/^\d{4}-\d\d$/.test(String(itemId)) ? `${itemId}-01` : Number.NaN);
  if (!(customer.hasLine && month.getTime() < Date.now())) {
    refuse(404, 404, say({ fr: 'Facture introuvable.', en: 'Bill not found.', ar: 'الفاتورة غير موجودة.' }));
  }
  const period = dateFormat('fr', { month: 'long', year: 'numeric' }).format(month);
  const lines = [`Ligne : ${homeNumber(customer.msisdn)}`, `Montant : ${money(MONTHLY_FEE)} FCFA`];
  return { content: pdf(`Facture Brivon, ${period}`, lines) };
});
