import { language } from '@/l10n/texts';

const fr = {
  chrome: (site: string) => `Dans Chrome : ⋮ › Paramètres › Paramètres des sites › Tous les sites › ${site}`,
  samsung: 'Dans Samsung Internet : ☰ › Paramètres › Sites et téléchargements › Autorisations des sites',
  otherBrowser: (site: string) => `Dans les paramètres du navigateur, aux autorisations des sites : ${site}`,
  iphoneCamera: (browser: string) =>
    `Dans l’app Réglages : (Apps ›) ${browser} › Appareil photo. Fermez ensuite Tavik et rouvrez-le.`,
  iphoneLocation: (browser: string) =>
    `Dans l’app Réglages : (Apps ›) ${browser} › Position. Fermez ensuite Tavik et rouvrez-le.`,
  safariLocation:
    'Dans l’app Réglages : Confidentialité et sécurité › Service de localisation. Fermez ensuite Tavik et rouvrez-le.',
};

const en: typeof fr = {
  chrome: (site) => `In Chrome: ⋮ › Settings › Site settings › All sites › ${site}`,
  samsung: 'In Samsung Internet: ☰ › Settings › Sites and downloads › Site permissions',
  otherBrowser: (site) => `In the browser’s settings, at the permissions of sites: ${site}`,
  iphoneCamera: (browser) =>
    `In the Settings app: (Apps ›) ${browser} › Camera. Then close Tavik and open it again.`,
  iphoneLocation: (browser) =>
    `In the Settings app: (Apps ›) ${browser} › Location. Then close Tavik and open it again.`,
  safariLocation:
    'In the Settings app: Privacy & Security › Location Services. Then close Tavik and open it again.',
};

const ar: typeof fr = {
  chrome: (site) =>
    `في Chrome: ⋮ › الإعدادات › إعدادات المواقع الإلكترونية › جميع المواقع الإلكترونية › \u2066${site}\u2069`,
  samsung: 'في Samsung Internet: ☰ › الإعدادات › المواقع والتنزيلات › أذونات المواقع',
  otherBrowser: (site) => `في إعدادات المتصفح، ضمن أذونات المواقع: \u2066${site}\u2069`,
  iphoneCamera: (browser) =>
    `في تطبيق الإعدادات: (التطبيقات ›) ${browser} › الكاميرا. بعد ذلك أغلق Tavik وافتحه من جديد.`,
  iphoneLocation: (browser) =>
    `في تطبيق الإعدادات: (التطبيقات ›) ${browser} › الموقع. بعد ذلك أغلق Tavik وافتحه من جديد.`,
  safariLocation: 'في تطبيق الإعدادات: الخصوصية والأمن › خدمات الموقع. بعد ذلك أغلق Tavik وافتحه من جديد.',
};

/** Where each browser keeps its permissions. They load when one is asked for, not with the app. */
export const permissionTexts = () => ({ fr, en, ar })[language()];
