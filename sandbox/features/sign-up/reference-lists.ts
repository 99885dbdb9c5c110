/*
 * Holds the choices and the terms offered at sign-up, in French, English and Arabic. The keys are
 * the codes that travel: customer-record.ts sends each with its label in one language, and
 * sign-up.ts looks up the submitted nationality, country and document type among them. Renaming a
 * key therefore changes which forms are accepted, while changing a label changes only what is
 * shown.
 */
import type { Said } from '../../kit/kit';
import { said } from '../../kit/kit';

/** Labels by the codes that the server stores. */
export type List = Record<string, Said>;

/**
 * A form with a country code that isn't a key here is refused by isComplete; one without a country
 * passes. CI must stay, as customerFile gives it to everyone by default.
 */
export const COUNTRIES: List = {
  CI: said('Côte d’Ivoire', 'Côte d’Ivoire', 'كوت ديفوار'),
  BJ: said('Bénin', 'Benin', 'بنين'),
  BF: said('Burkina Faso', 'Burkina Faso', 'بوركينا فاسو'),
  CG: said('Congo', 'Congo', 'الكونغو'),
  CD: said('RD Congo', 'DR Congo', 'الكونغو الديمقراطية'),
  FR: said('France', 'France', 'فرنسا'),
  GH: said('Ghana', 'Ghana', 'غانا'),
  GN: said('Guinée', 'Guinea', 'غينيا'),
  LB: said('Liban', 'Lebanon', 'لبنان'),
  ML: said('Mali', 'Mali', 'مالي'),
  MA: said('Maroc', 'Morocco', 'المغرب'),
  SN: said('Sénégal', 'Senegal', 'السنغال'),
  TG: said('Togo', 'Togo', 'توغو'),
};

/**
 * Has the same codes as COUNTRIES, but is checked on its own, so a new country needs an entry in
 * both. CG and CD share their labels, and only the code tells them apart.
 */
export const NATIONALITIES: List = {
  CI: said('Ivoirienne', 'Ivorian', 'إيفوارية'),
  BJ: said('Béninoise', 'Beninese', 'بنينية'),
  BF: said('Burkinabè', 'Burkinabe', 'بوركينابية'),
  CG: said('Congolaise', 'Congolese', 'كونغولية'),
  CD: said('Congolaise', 'Congolese', 'كونغولية'),
  FR: said('Française', 'French', 'فرنسية'),
  GH: said('Ghanéenne', 'Ghanaian', 'غانية'),
  GN: said('Guinéenne', 'Guinean', 'غينية'),
  LB: said('Libanaise', 'Lebanese', 'لبنانية'),
  ML: said('Malienne', 'Malian', 'مالية'),
  MA: said('Marocaine', 'Moroccan', 'مغربية'),
  SN: said('Sénégalaise', 'Senegalese', 'سنغالية'),
  TG: said('Togolaise', 'Togolese', 'توغولية'),
};

/**
 * Goes out in the order written here, so OTHER stays last only while it is last in this object.
 */
export const ACTIVITIES: List = {
  AGRICULTURE: said('Agriculture et pêche', 'Farming and fishing', 'الزراعة والصيد'),
  TRADE: said('Commerce', 'Trade', 'التجارة'),
  CRAFTS: said('Artisanat et bâtiment', 'Crafts and construction', 'الحرف والبناء'),
  TRANSPORT: said('Transport', 'Transport', 'النقل'),
  PUBLIC_SERVICE: said('Fonction publique', 'Civil service', 'الوظيفة العمومية'),
  STUDIES: said('Études', 'Student', 'الدراسة'),
  OTHER: said('Autre', 'Other', 'أخرى'),
};

/**
 * The Arabic labels wrap each amount in U+2066 and U+2069, which isolate it as left-to-right text.
 * Without them, digits and currency could change places within the right-to-left sentence. MIDDLE
 * isolates its two amounts separately, so the lower one still reads first.
 */
export const INCOME_LEVELS: List = {
  LOW: said('Moins de 100 000 FCFA', 'Under 100 000 FCFA', 'أقل من \u2066100 000 FCFA\u2069'),
  MIDDLE: said(
    'De 100 000 à 500 000 FCFA',
    '100 000 to 500 000 FCFA',
    'من \u2066100 000\u2069 إلى \u2066500 000 FCFA\u2069',
  ),
  HIGH: said('Plus de 500 000 FCFA', 'Over 500 000 FCFA', 'أكثر من \u2066500 000 FCFA\u2069'),
};

/**
 * One object shared by the identity card and the residence permit: a change here changes the
 * pages, and so the photos required, of both.
 */
const BOTH_SIDES: List = {
  FRONT: said('recto', 'front', 'الوجه الأمامي'),
  BACK: said('verso', 'back', 'الوجه الخلفي'),
};

/**
 * The number of pages is the exact number of JPEG photos that hasPhotos wants: two for CNI, one
 * for PASSPORT. A type that isn't here, or one with no pages, is refused.
 */
export const DOCUMENTS: Record<string, { label: Said; pages: List }> = {
  CNI: {
    label: said('Carte nationale d’identité', 'National identity card', 'بطاقة الهوية الوطنية'),
    pages: BOTH_SIDES,
  },
  PASSPORT: {
    label: said('Passeport', 'Passport', 'جواز السفر'),
    pages: { IDENTITY: said('page principale', 'photo page', 'صفحة البيانات') },
  },
  RESIDENCE_PERMIT: {
    label: said('Carte de résident', 'Residence permit', 'بطاقة الإقامة'),
    pages: BOTH_SIDES,
  },
};

/**
 * HTML, in the order French, English, Arabic. The endpoint sends one of the three as it stands, so
 * the markup must be complete in each.
 */
export const TERMS = said(
  `<h2>Votre compte</h2><p>Le compte Brivon Money est personnel. Il est ouvert à toute personne majeure, sur présentation d’une pièce d’identité en cours de validité.</p>
<h2>Votre code secret</h2><p>Chaque opération est confirmée par votre code secret. <b>Ne le communiquez à personne.</b> Trois codes erronés bloquent le compte.</p>
<h2>Tarifs et clôture</h2><p>L’ouverture et la tenue du compte sont gratuites. Les frais d’une opération sont affichés avant sa confirmation. Vous pouvez fermer le compte à tout moment en boutique.</p>`,
  `<h2>Your account</h2><p>A Brivon Money account is personal. Any adult with a valid identity document may open one.</p>
<h2>Your secret code</h2><p>You confirm every transaction with your secret code. <b>Never share it.</b> Three wrong codes block the account.</p>
<h2>Fees and closing</h2><p>Opening and keeping the account is free. Any fee is shown before you confirm. You can close the account at any time in a shop.</p>`,
  `<h2>حسابك</h2><p>حساب Brivon Money شخصي، ويمكن لكل راشد يحمل وثيقة هوية سارية أن يفتحه.</p>
<h2>رمزك السري</h2><p>تؤكد كل عملية برمزك السري. <b>لا تشاركه مع أحد.</b> ثلاثة رموز خاطئة توقف الحساب.</p>
<h2>الرسوم والإغلاق</h2><p>فتح الحساب وإدارته مجانيان. تُعرض رسوم كل عملية قبل تأكيدها، ويمكنك إغلاق الحساب في أي وقت في أحد متاجرنا.</p>`,
);
