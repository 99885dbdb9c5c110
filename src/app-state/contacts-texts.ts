import { language } from '@/l10n/texts';

const fr = {
  title: 'Un fichier de vos contacts',
  explanation:
    'Ce navigateur ne peut pas ouvrir votre répertoire : choisissez un fichier de contacts (VCF).\nPour en créer un sur un iPhone : Contacts › Listes › gardez le doigt sur une liste › Exporter › Enregistrer dans Fichiers.\nSur un autre téléphone : Contacts › Exporter.',
  choose: 'Choisir le fichier',
  noNumber:
    'Aucun numéro de téléphone n’a été trouvé. Il faut des contacts avec un numéro, ou un fichier de contacts (VCF).',
};

const en = {
  title: 'A file of your contacts',
  explanation:
    'This browser can’t open your address book: choose a file of contacts (VCF).\nTo make one on an iPhone: Contacts › Lists › hold your finger on a list › Export › Save to Files.\nOn another phone: Contacts › Export.',
  choose: 'Choose the file',
  noNumber: 'No phone number was found. It takes contacts with a number, or a file of contacts (VCF).',
};

const ar = {
  title: 'ملف جهات اتصالك',
  explanation:
    'لا يستطيع هذا المتصفح فتح دليل الهاتف: اختر ملف جهات اتصال (VCF).\nلإنشائه على iPhone: جهات الاتصال › القوائم › اضغط مطولًا على قائمة › تصدير › حفظ في الملفات.\nعلى هاتف آخر: جهات الاتصال › تصدير.',
  choose: 'اختيار الملف',
  noNumber: 'لم يُعثر على أي رقم هاتف. يلزم اختيار جهات اتصال لها رقم، أو ملف جهات اتصال (VCF).',
};

/** What is said when contacts come from the phone. It loads with them, not with the app. */
export const contactsTexts = () => ({ fr, en, ar })[language()];
