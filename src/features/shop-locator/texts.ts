import { language } from '@/l10n/texts';

const fr = {
  locationOff: 'Localisation désactivée',
  turnOn: 'Veuillez activer la localisation pour accéder à la carte',
  notFound: 'Votre position n’a pas encore été trouvée. La localisation du téléphone est-elle activée ?',
};

const en: typeof fr = {
  locationOff: 'Location turned off',
  turnOn: 'Please turn on location to access the map',
  notFound: 'Your position hasn’t been found yet. Is the phone’s location on?',
};

const ar: typeof fr = {
  locationOff: 'الموقع غير مفعّل',
  turnOn: 'يرجى تفعيل الموقع للوصول إلى الخريطة',
  notFound: 'لم يُعثر على موقعك بعد. هل الموقع مفعّل في الهاتف؟',
};

/** They load with the shops, not with the app. */
export const shopTexts = () => ({ fr, en, ar })[language()];
