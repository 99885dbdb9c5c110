import type * as z from 'zod/mini';
import type { Bills, PayBillsPageData } from '@/entities/bills';
import { command } from '../../kit/commands';
import { DAY, inDays } from '../../kit/days';
import { dateFormat, homeNumber, money } from '../../kit/formats';
import { type Call, endpoint, refuse, type Said, screen } from '../../kit/kit';
import { pdf, pdfLanguage, pdfLine } from '../../kit/pdf';
import { sharedSlice } from '../../operator/customers';
import { pay } from '../../operator/payments';
import { recap } from '../../operator/recaps';
import { icon, price } from '../../samples/sample';

interface Bill {
  reference: string;
  customerCode: string;
  /** Of a mobile line; a fixed line's bills are found by the customer's id alone. */
  msisdn?: string;
  francs: number;
  due: Date;
  state: 'PAID' | 'UNPAID' | 'PARTIALLY_PAID';
}

type Row = [msisdn: string | undefined, francs: number, dueInDays: number, state: Bill['state']];

const account = (customerCode: string, rows: Row[]): Bill[] =>
  rows.map(([msisdn, francs, days, state], index) => ({
    reference: `${customerCode}-${index + 1}`,
    customerCode,
    msisdn,
    francs,
    due: inDays(days),
    state,
  }));

const allBills = sharedSlice(() => [
  ...account('100245', [
    ['2250707070707', 12_500, 12, 'UNPAID'],
    ['2250707070707', 8_750, -18, 'UNPAID'],
    ['2250707070707', 5_000, -48, 'PAID'],
    [undefined, 25_000, 6, 'UNPAID'],
    [undefined, 25_000, -24, 'PAID'],
  ]),
  ...account('100377', [
    ['2250708080808', 9_900, 9, 'UNPAID'],
    ['2250708080808', 3_400, -21, 'PARTIALLY_PAID'],
  ]),
]);

const billsOf = ({ msisdn, customerCode }: { msisdn?: unknown; customerCode?: unknown }) =>
  allBills().filter((bill) =>
    customerCode ? bill.customerCode === customerCode : msisdn && bill.msisdn === msisdn,
  );

const titleOf = ({ msisdn }: Bill): Said =>
  msisdn
    ? { fr: 'Facture mobile', en: 'Mobile bill', ar: 'فاتورة الجوال' }
    : { fr: 'Facture fibre', en: 'Fiber bill', ar: 'فاتورة الألياف' };

function cardOf({ language, say }: Call, bill: Bill): z.input<typeof Bills> {
  const { reference, msisdn, francs, due, state } = bill;
  const days = Math.round((due.getTime() - Date.now()) / DAY);
  return {
    id: `bill-${reference}`,
    reference,
    title: say(titleOf(bill)),
    state,
    type: msisdn ? 'MOBILE' : 'FIXED',
    amount: price(money(francs)),
    dueDate: dateFormat(language, { day: 'numeric', month: 'short' }).format(due),
    remainingDays:
      days < 0
        ? say({ fr: 'en retard', en: 'overdue', ar: 'متأخرة' })
        : new Intl.RelativeTimeFormat(`${language}-u-nu-latn`).format(days, 'day'),
    expired: days < 0,
  };
}

screen('PAY_BILLS', {
  data: (call): z.input<typeof PayBillsPageData> => {
    const { filterType, filterValue, billStatus } = call.body;
    const bills = billsOf({ [filterType === 'CUSTOMER_ID' ? 'customerCode' : 'msisdn']: filterValue })
      .filter(({ state }) => !billStatus || (state === 'PAID') === (billStatus === 'PAID'))
      .sort((one, other) => other.due.getTime() - one.due.getTime());
    return {
      bills: bills.map((bill) => cardOf(call, bill)),
      enableSelectAll: bills.some(({ state }) => state !== 'PAID'),
    };
  },
});

const NOT_PAYABLE: Said = {
  fr: 'Ces factures sont déjà payées, ou ne peuvent pas être payées ensemble.',
  en: 'These bills are already paid, or can’t be paid together.',
  ar: 'هذه الفواتير مدفوعة بالفعل أو لا يمكن دفعها معًا.',
};

/** Bills of one customer and one type, none of them paid or named twice. */
function paymentIn({ body, say }: Call) {
  const ids = Array.isArray(body.bills) ? body.bills : [];
  const bills = billsOf(body).filter(
    ({ reference, state }) => state !== 'PAID' && ids.includes(`bill-${reference}`),
  );
  const [first] = bills;
  if (!first || bills.length !== ids.length || bills.some(({ msisdn }) => msisdn !== first.msisdn)) {
    refuse(400, 'BILLS_REFUSED', say(NOT_PAYABLE));
  }
  const counterpart = first.msisdn ? homeNumber(first.msisdn) : first.customerCode;
  const { fr, en, ar } = titleOf(first);
  const count = bills.length > 1 ? ` × ${bills.length}` : '';
  return {
    bills,
    title: { fr: fr + count, en: en + count, ar: ar + count },
    counterpart,
    amount: bills.reduce((sum, { francs }) => sum + francs, 0),
  };
}

recap('PAY_INVOICE', (call) => {
  const { title, counterpart, amount } = paymentIn(call);
  const { msisdn, customerCode } = call.body;
  return {
    sectionTitle: call.say({ fr: 'Vous payez', en: 'You are paying', ar: 'أنت تدفع' }),
    title: call.say(title),
    subTitle: counterpart,
    thumbnail: icon('atom_specialicon_bill.svg'),
    amount,
    fee: 0,
    action: { path: '/line/pay-bills', body: { msisdn, customerCode, bills: call.body.bills } },
  };
});

endpoint('/line/pay-bills', (call) => {
  const { bills, title, counterpart, amount } = paymentIn(call);
  return pay(
    call,
    { operation: 'PAY_BILL', title, counterpart, amount: -amount, fee: 0 },
    {
      deliver() {
        for (const bill of bills) bill.state = 'PAID';
      },
      seeIt: {
        title: call.say({ fr: 'Voir les factures', en: 'See the bills', ar: 'عرض الفواتير' }),
        destination: {
          routeName: '/MyBillsMainPage',
          popUntilRoot: true,
          screenName: 'PAY_BILLS',
          refresh: true,
        },
      },
    },
  );
});

command('DOWNLOAD_BILLS', ({ say, language }, { itemId }) => {
  const bill = allBills().find(({ reference }) => reference === itemId);
  if (!bill)
    refuse(404, 404, say({ fr: 'Facture introuvable.', en: 'Bill not found.', ar: 'الفاتورة غير موجودة.' }));
  const written = pdfLanguage(language);
  const due = dateFormat(written, { dateStyle: 'long' }).format(bill.due);
  const lines: [Said, string][] = [
    [{ fr: 'Référence', en: 'Reference', ar: 'المرجع' }, bill.reference],
    [{ fr: 'Identifiant client', en: 'Customer ID', ar: 'رقم العميل' }, bill.customerCode],
    [{ fr: 'Échéance', en: 'Due date', ar: 'تاريخ الاستحقاق' }, due],
    [{ fr: 'Montant', en: 'Amount', ar: 'المبلغ' }, `${money(bill.francs)} FCFA`],
  ];
  return {
    content: pdf(
      `Brivon · ${titleOf(bill)[written]}`,
      lines.map(([label, value]) => pdfLine(written, label, value)),
    ),
  };
});
