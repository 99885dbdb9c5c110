import type * as z from 'zod/mini';
import type { OrgCardLInformationPassMix } from '@/organisms/offers/line-offers/record';
import type { OrgCardCover } from '@/organisms/shared/card-list-record';
import { homeNumber, money } from '../../kit/formats';
import { endpoint, refuse, type Said, type SignedIn, screen } from '../../kit/kit';
import { addPass, lineOf, note, OFFERS, type Offer, volume } from '../../operator/line';
import { recap } from '../../operator/recaps';
import { icon, page, price } from '../../samples/sample';
import { done, recapPage, shownLine } from './lines';

const CATEGORIES: Record<string, { title: Said; picture: string }> = {
  VOICE: {
    title: { fr: 'Appels', en: 'Calls', ar: 'المكالمات' },
    picture: 'atom_specialicon_voice.svg',
  },
  DATA: {
    title: { fr: 'Internet', en: 'Data', ar: 'الإنترنت' },
    picture: 'atom_specialicon_data.svg',
  },
  MIX: {
    title: { fr: 'Appels et internet', en: 'Calls and data', ar: 'المكالمات والإنترنت' },
    picture: 'atom_specialicon_purchasespass.svg',
  },
};

/** Credit, or a pass, that the next top-up pays back with a tenth on top. */
type Loan = { id: string; category: string; francs: number; pass?: Offer };

const LOANS: Loan[] = [
  ...[200, 500, 1_000].map((francs) => ({ id: `credit-${francs}`, category: 'VOICE', francs })),
  ...OFFERS.filter(({ price }) => price <= 1_500).map((pass) => ({
    id: pass.id,
    category: pass.contents.VOICE ? 'MIX' : 'DATA',
    francs: pass.price,
    pass,
  })),
];

const CREDIT: Said = { fr: 'SOS crédit', en: 'SOS credit', ar: 'رصيد الطوارئ' };
const feeOf = ({ francs }: Loan) => francs / 10;
const titleOf = ({ pass }: Loan) => pass?.title ?? CREDIT;

screen('SOS_CATEGORIES', {
  blocks: {
    categories: {
      organismName: 'org_card_description_datapass',
      sectionTitle: { fr: 'De quoi avez-vous besoin ?', en: 'What do you need?', ar: 'ماذا تحتاج؟' },
      data: ({ say, body: { msisdn } }): z.input<typeof OrgCardCover> => ({
        items: Object.entries(CATEGORIES).map(([filterValue, { title, picture }]) => ({
          title: say(title),
          thumbnail: icon(picture),
          destinationModel: page('/CreditSosPagePath', 'SOS_BY_CATEGORY_INFO_S', {
            body: { filterValue, msisdn },
          }),
        })),
      }),
    },
  },
});

screen('SOS_BY_CATEGORY_INFO_S', {
  blocks: {
    loans: {
      organismName: 'org_section_card_s_info',
      data: ({
        say,
        language,
        body: { filterValue, msisdn },
      }): z.input<typeof OrgCardLInformationPassMix> => {
        const cards = LOANS.filter(({ category }) => category === filterValue).map((loan) => ({
          title: say(titleOf(loan)),
          items: [
            loan.pass ? volume('DATA', loan.pass.contents.DATA ?? 0, language) : price(money(loan.francs)),
          ],
          subTitle: say({ fr: '+ 10 % de frais', en: '+ 10% fee', ar: 'مع رسوم 10٪' }),
          price: price(money(loan.francs + feeOf(loan))),
          thumbnail: icon(CATEGORIES[loan.category]?.picture ?? ''),
          destination: recapPage({ actionType: 'BUY_SOS', itemId: loan.id, msisdn }),
        }));
        const sectionTitle = say({
          fr: 'Remboursé à la prochaine recharge',
          en: 'Paid back with your next top-up',
          ar: 'يُسدد عند الشحن القادم',
        });
        return { items: [{ sectionTitle, items: cards }] };
      },
    },
  },
});

const STILL_OWED: Said = {
  fr: 'Rechargez votre ligne pour rembourser votre dernier SOS crédit avant d’en prendre un autre.',
  en: 'Top up your line to pay back your last SOS credit before you take another.',
  ar: 'اشحن خطك لتسديد رصيد الطوارئ السابق قبل طلب رصيد آخر.',
};

function loanIn(call: SignedIn): Loan {
  if (lineOf(shownLine(call)).owed) refuse(400, 'SOS_OWED', call.say(STILL_OWED));
  return LOANS.find(({ id }) => id === call.body.itemId) ?? refuse(400, 'OFFER_GONE');
}

recap('BUY_SOS', (call) => {
  const loan = loanIn(call);
  const { msisdn } = shownLine(call);
  return {
    sectionTitle: call.say({ fr: 'Vous empruntez', en: 'You are borrowing', ar: 'أنت تستلف' }),
    title: call.say(titleOf(loan)),
    subTitle: homeNumber(msisdn),
    thumbnail: icon('atom_specialicon_sos.svg'),
    amount: loan.francs,
    fee: feeOf(loan),
    withoutCode: call.say({ fr: 'À rembourser', en: 'To pay back', ar: 'المبلغ المستحق' }),
    action: { path: '/line/sos', body: { itemId: loan.id, msisdn } },
  };
});

endpoint('/line/sos', (call) => {
  const loan = loanIn(call);
  const { francs, pass } = loan;
  const borrower = shownLine(call);
  const line = lineOf(borrower);
  line.owed = francs + feeOf(loan);
  if (pass) addPass(line, pass);
  else line.credit += francs;
  note(line, { kind: 'SOS', title: titleOf(loan), amount: francs });
  const title: Said = { fr: 'SOS crédit accordé', en: 'SOS credit granted', ar: 'تم منح رصيد الطوارئ' };
  return done(call, 'BUY_SOS', { title, msisdn: borrower.msisdn, francs });
});
