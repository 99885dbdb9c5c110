/** Why the app can't keep anything on the phone, and what another try needs. */
export function storeTrouble() {
  try {
    void localStorage.length;
  } catch {
    return {
      fr: 'Votre navigateur bloque les cookies. Autorisez-les pour Tavik, puis réessayez.',
      en: 'Your browser blocks cookies. Allow them for Tavik, then try again.',
      ar: 'متصفحك يحظر ملفات تعريف الارتباط. اسمح بها لـ Tavik ثم أعد المحاولة.',
      // A page that was refused them never gets them.
      tryAgain: () => location.reload(),
    };
  }
  return {
    fr: 'Tavik ne peut rien enregistrer sur ce téléphone. Libérez de l’espace, puis réessayez.',
    en: 'Tavik can’t save anything on this phone. Free some space, then try again.',
    ar: 'لا يستطيع Tavik حفظ أي شيء على هذا الهاتف. أفرغ بعض المساحة ثم أعد المحاولة.',
  };
}
