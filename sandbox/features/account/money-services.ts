/*
 * Serves a fixed menu of two cards, one for changing the secret code and one for biometrics;
 * nothing but the reader's language alters the answer, and each card opens its page by path alone.
 */
import { screen } from '../../kit/kit';
import { type Card, icon, page } from '../../samples/sample';

screen('BRIVON_MONEY_SERVICES', {
  data: ({ say }): { items: Card[] } => ({
    items: [
      {
        title: say({ fr: 'Changer mon code secret', en: 'Change my secret code', ar: 'تغيير رمزي السري' }),
        thumbnail: icon('atom_secondaryicon_secretcode.svg'),
        destinationModel: page('/ChangeMySecretCodePagePath'),
      },
      {
        title: say({ fr: 'Empreinte digitale', en: 'Fingerprint', ar: 'البصمة أو الوجه' }),
        thumbnail: icon('atom_secondaryicon_touchid.svg'),
        destinationModel: page('/AuthBiometricsPagePagePath'),
      },
    ],
  }),
});
