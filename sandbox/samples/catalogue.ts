import type { Said } from '../kit/kit';
import type { Scene } from './pictures';
import { type Card, page, photo, price, type Say } from './sample';

interface Entry {
  id: string;
  scene: Scene;
  title: Said;
  subTitle: Said;
  price?: string;
}

const EVENTS: (Entry & { date: Said })[] = [
  {
    id: 'event-jazz',
    scene: 'concert',
    title: { fr: 'Nuit de l’afro-jazz', en: 'Afro-jazz night', ar: 'ليلة الجاز الأفريقي' },
    subTitle: { fr: 'Palais de la culture', en: 'Palace of Culture', ar: 'قصر الثقافة' },
    date: { fr: 'Sam. 14 juin, 20 h', en: 'Sat 14 June, 8 pm', ar: 'السبت 14 يونيو، 20:00' },
    price: '5 000',
  },
  {
    id: 'event-derby',
    scene: 'football',
    title: { fr: 'Finale de la Coupe nationale', en: 'National Cup final', ar: 'نهائي الكأس الوطنية' },
    subTitle: { fr: 'Stade de la Lagune', en: 'Lagoon Stadium', ar: 'ملعب البحيرة' },
    date: { fr: 'Dim. 22 juin, 16 h', en: 'Sun 22 June, 4 pm', ar: 'الأحد 22 يونيو، 16:00' },
    price: '2 000',
  },
  {
    id: 'event-comedy',
    scene: 'theatre',
    title: { fr: 'Le rire en famille', en: 'Family comedy night', ar: 'أمسية كوميدية للعائلة' },
    subTitle: { fr: 'Théâtre de la Ville', en: 'City Theatre', ar: 'مسرح المدينة' },
    date: { fr: 'Ven. 27 juin, 19 h 30', en: 'Fri 27 June, 7.30 pm', ar: 'الجمعة 27 يونيو، 19:30' },
    price: '3 500',
  },
  {
    id: 'event-beach',
    scene: 'sea',
    title: { fr: 'Festival des plages', en: 'Beach festival', ar: 'مهرجان الشواطئ' },
    subTitle: { fr: 'Front de mer', en: 'Seafront', ar: 'الواجهة البحرية' },
    date: { fr: '5 et 6 juillet', en: '5 and 6 July', ar: '5 و6 يوليو' },
    price: '10 000',
  },
];

const SERVICES: Entry[] = [
  {
    id: 'service-cinema',
    scene: 'film',
    title: { fr: 'Ciné à volonté', en: 'Films without limits', ar: 'أفلام بلا حدود' },
    subTitle: {
      fr: 'Films et séries d’Afrique',
      en: 'African films and series',
      ar: 'أفلام ومسلسلات أفريقية',
    },
    price: '1 500',
  },
  {
    id: 'service-music',
    scene: 'music',
    title: { fr: 'Sons du pays', en: 'Sounds of home', ar: 'أنغام الوطن' },
    subTitle: { fr: 'Musique sans publicité', en: 'Music without adverts', ar: 'موسيقى بلا إعلانات' },
    price: '500',
  },
  {
    id: 'service-press',
    scene: 'press',
    title: { fr: 'Le kiosque', en: 'The newsstand', ar: 'كشك الصحف' },
    subTitle: { fr: 'Toute la presse du matin', en: 'Every morning paper', ar: 'صحف الصباح كلها' },
    price: '300',
  },
  {
    id: 'service-health',
    scene: 'care',
    title: { fr: 'Santé pour tous', en: 'Health for all', ar: 'الصحة للجميع' },
    subTitle: { fr: 'Assurance dès 1 mois', en: 'Insurance from one month', ar: 'تأمين ابتداءً من شهر' },
    price: '1 000',
  },
];

const PARTNERS: Entry[] = [
  {
    id: 'partner-market',
    scene: 'market',
    title: { fr: 'Marché frais', en: 'Fresh market', ar: 'السوق الطازج' },
    subTitle: { fr: 'Livré en 2 heures', en: 'Delivered in 2 hours', ar: 'توصيل خلال ساعتين' },
    price: '2 500',
  },
  {
    id: 'partner-kitchen',
    scene: 'food',
    title: { fr: 'La bonne marmite', en: 'The good pot', ar: 'القدر الطيب' },
    subTitle: { fr: 'Cuisine de quartier', en: 'Home cooking nearby', ar: 'مطبخ الحي' },
    price: '3 000',
  },
  {
    id: 'partner-phones',
    scene: 'phone',
    title: { fr: 'Boutique mobile', en: 'Phone shop', ar: 'متجر الهواتف' },
    subTitle: { fr: 'Smartphones à crédit', en: 'Smartphones on credit', ar: 'هواتف ذكية بالتقسيط' },
    price: '45 000',
  },
  {
    id: 'partner-city',
    scene: 'city',
    title: { fr: 'Taxi malin', en: 'Smart taxi', ar: 'التاكسي الذكي' },
    subTitle: { fr: 'Votre course au prix juste', en: 'Your ride at a fair price', ar: 'رحلتك بسعر عادل' },
    price: '1 000',
  },
];

const card =
  (say: Say, routeName: string, screenName: string) =>
  (entry: Entry & { date?: Said }): Card => ({
    id: entry.id,
    title: say(entry.title),
    subTitle: say(entry.subTitle),
    label: say(entry.title),
    cover: photo(entry.scene),
    thumbnail: photo(entry.scene),
    date: entry.date && say(entry.date),
    price: entry.price ? price(entry.price) : undefined,
    destinationModel: page(routeName, screenName, {
      itemId: entry.id,
      track: { eventName: 'Marketplace Item Clicked', properties: { item_id: entry.id } },
    }),
  });

export const events = (say: Say) => EVENTS.map(card(say, '/EventDetailsPagePath', 'EVENT_DETAILS'));
export const services = (say: Say) => SERVICES.map(card(say, '/DetailServicePage', 'SERVICE_DETAILS'));
export const partners = (say: Say) => PARTNERS.map(card(say, '/PartnersDetailsPagePath', 'PARTNER_DETAILS'));
