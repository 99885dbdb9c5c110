/*
 * Builds the list of contact groups for the global settings: the general public, businesses and
 * Brivon Money. Each group has a title, a description and a list of actions made by small helpers
 * that share the request's `say`. Texts are translated while the list is built, so a result fits
 * only the language of its request and must be built anew for another.
 */
import type { Call, Said } from '../kit/kit';
import { sitePage } from '../kit/sites';
import { icon } from '../samples/sample';

/**
 * These labels stay in all their languages until a helper passes them to `say`, which is why they
 * can sit outside the function and serve several groups.
 */
const LOCAL: Said = { fr: 'Appel local', en: 'Local call', ar: 'مكالمة محلية' };
const ABROAD: Said = { fr: 'Depuis l’étranger', en: 'International call', ar: 'مكالمة دولية' };
const MAIL: Said = { fr: 'Envoyer un e-mail', en: 'Send an email', ar: 'إرسال بريد إلكتروني' };

/** Whom customers can turn to, as the global settings tell it. */
export function customerServices(request: Call) {
  const { say, language } = request;
  // Makes a phone entry; the incoming request is named `request` to leave this name free. Numbers
  // are strings, so that '0707' keeps its leading zero.
  const call = (label: Said, value: string) => ({ actionType: 'CALL', key: say(label), value });
  // The subject is plain text, whereas the description is written as HTML.
  const mail = (value: string) => ({
    actionType: 'MAIL',
    key: say(MAIL),
    value,
    thumbnail: icon('atom_primaryicon_email_outlined.svg'),
    emailSubject: say({ fr: 'Ma demande', en: 'My request', ar: 'طلبي' }),
    description: say({ fr: '<p>Bonjour,</p>', en: '<p>Hello,</p>', ar: '<p>مرحبًا،</p>' }),
  });
  // The address carries the request's language, as in `/?lang=fr`, so that the site can open in
  // the language of the app.
  const news = {
    actionType: 'URL',
    key: say({ fr: 'Suivre nos actualités', en: 'Follow our news', ar: 'تابع أخبارنا' }),
    value: sitePage(request, 'magazine', `/?lang=${language}`),
    thumbnail: icon('atom_secondaryicon_globe_outlined.svg'),
  };
  return [
    {
      type: 'PUBLIC',
      title: say({ fr: 'Grand public', en: 'General public', ar: 'الأفراد' }),
      description: say({
        fr: 'Nos conseillers vous répondent tous les jours, de 7\u00a0h à 22\u00a0h. L’appel est gratuit depuis une ligne Brivon.',
        en: 'Our advisers answer every day from 7 am to 10 pm. Calls from a Brivon line are free.',
        ar: 'يجيبك مستشارونا كل يوم من السابعة صباحًا إلى العاشرة مساءً. المكالمة مجانية من خط Brivon.',
      }),
      actions: [
        call(LOCAL, '0707'),
        call(ABROAD, '+2250707000707'),
        mail('service.client@brivon.example'),
        news,
      ],
    },
    {
      type: 'BUSINESS',
      title: say({ fr: 'Entreprises', en: 'Businesses', ar: 'الشركات' }),
      description: say({
        fr: 'Une équipe dédiée à vos lignes et à votre réseau, du lundi au samedi.',
        en: 'A team for your lines and your network, from Monday to Saturday.',
        ar: 'فريق مخصص لخطوطك وشبكتك، من الاثنين إلى السبت.',
      }),
      actions: [call(LOCAL, '0708'), mail('entreprises@brivon.example')],
    },
    {
      type: 'BRIVON_MONEY',
      title: 'Brivon Money',
      description: say({
        fr: 'Joignable jour et nuit. Nous ne vous demanderons jamais votre code secret.',
        en: 'Here day and night. We will never ask for your secret code.',
        ar: 'في خدمتك ليلًا ونهارًا. لن نطلب منك رمزك السري أبدًا.',
      }),
      actions: [call(LOCAL, '0709')],
    },
  ];
}
