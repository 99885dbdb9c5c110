import { language } from '@/l10n/texts';

const fr = {
  close: 'Fermer le lecteur',
  rewind: (seconds: number) => `Reculer de ${seconds} secondes`,
  forward: (seconds: number) => `Avancer de ${seconds} secondes`,
  sound: 'Son',
  volume: 'Volume',
  pictureInPicture: 'Image dans l’image',
  live: 'En direct',
  goLive: 'Revenir au direct',
  playsOn: (device: string) => `Diffusion sur ${device}`,
  unable: 'Ce téléphone ne peut pas lire ce programme.',
};

const en: typeof fr = {
  close: 'Close the player',
  rewind: (seconds) => `Back ${seconds} seconds`,
  forward: (seconds) => `Forward ${seconds} seconds`,
  sound: 'Sound',
  volume: 'Volume',
  pictureInPicture: 'Picture-in-picture',
  live: 'Live',
  goLive: 'Back to live',
  playsOn: (device) => `Playing on ${device}`,
  unable: 'This phone can’t play this programme.',
};

const ar: typeof fr = {
  close: 'إغلاق المشغّل',
  rewind: (seconds) => `الرجوع ${seconds} ثانية`,
  forward: (seconds) => `التقدّم ${seconds} ثانية`,
  sound: 'الصوت',
  volume: 'مستوى الصوت',
  pictureInPicture: 'صورة داخل صورة',
  live: 'مباشر',
  goLive: 'العودة إلى البث المباشر',
  playsOn: (device) => `يُعرض على ${device}`,
  unable: 'لا يستطيع هذا الهاتف تشغيل هذا البرنامج.',
};

/** They load with the player, not with the app. */
export const playerTexts = () => ({ fr, en, ar })[language()];
