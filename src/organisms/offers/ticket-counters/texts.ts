import { language } from '@/l10n/texts';

const fr = {
  notYet:
    'Les billets ne sont pas encore disponibles. Restez à l’écoute : nous vous préviendrons dès leur mise en vente !',
  soldOut: 'Complet',
  cancelled: 'Annulé',
  codeToCome: 'Le code de ce billet n’est pas encore disponible.',
};

const en: typeof fr = {
  notYet: 'Tickets not available yet. Stay tuned to be notified once they are ready for purchase!',
  soldOut: 'Sold out',
  cancelled: 'Cancelled',
  codeToCome: 'The code of this ticket isn’t available yet.',
};

const ar: typeof fr = {
  notYet: 'التذاكر غير متاحة بعد. سنخبرك فور طرحها للبيع!',
  soldOut: 'نفدت التذاكر',
  cancelled: 'ملغاة',
  codeToCome: 'رمز هذه التذكرة غير متاح بعد.',
};

/** They load with the tickets, not with the app. */
export const ticketTexts = () => ({ fr, en, ar })[language()];
