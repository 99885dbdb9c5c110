import { service } from './engine';
import { ending } from './scenes';

service('qrcode-default', (run) =>
  ending(
    run,
    'info',
    run.t('Ce code n’ouvre aucun service', 'This code opens no service'),
    run.t(
      'Il a peut-être expiré. Demandez-en un autre à la personne qui vous l’a présenté.',
      'It may have expired. Ask whoever showed it to you for another one.',
    ),
  ),
);
