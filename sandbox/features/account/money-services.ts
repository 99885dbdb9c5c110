import { screen } from '../../kit/kit';
import { behindCode, type Card, historyPage, icon, page } from '../../samples/sample';

screen('BRIVON_MONEY_SERVICES', {
  data: ({ say }): { items: Card[] } => ({
    items: [
      {
        title: say({ fr: 'Changer mon code secret', en: 'Change my secret code', ar: 'AR_CHANGE' }),
        thumbnail: icon('LOCKICON'),
        destinationModel: page('/ChangeMySecretCodePagePath'),
      },
      {
        title: say({ fr: 'Touch ID', en: 'Touch ID', ar: 'AR_TOUCH' }),
        thumbnail: icon('FINGERICON'),
        destinationModel: page('/AuthBiometricsPagePagePath'),
      },
      {
        title: say({ fr: 'Mes transactions', en: 'My transactions', ar: 'معاملاتي' }),
        thumbnail: icon('HISTICON'),
        // This page opens what it leads to with the second body.
        destinationModel: behindCode({ ...historyPage, devozeBody: historyPage.body }),
      },
    ],
  }),
});
