import { randomInt } from 'node:crypto';
import { control } from '../../kit/controls';
import { homeNumber } from '../../kit/formats';
import { slice } from '../../kit/kit';
import { findOrAddCustomer } from '../../operator/customers';
import type { Run, Step } from './engine';
import { button, ending, form, headline, objection, paragraph, space } from './scenes';

const LIFETIME = 300;
const MOST_ATTEMPTS = 3;

const texted = slice(() => ({ code: '' }));

control('/sandbox/service-code', ({ msisdn }) => texted(findOrAddCustomer(String(msisdn))));

/** Sends a code to the customer's line, and goes on when it comes back. */
export function behindTextedCode(run: Run, proceed: () => Step): Step {
  const { t, customer } = run;
  const code = String(randomInt(1e6)).padStart(6, '0');
  const expires = Date.now() + 1000 * LIFETIME;
  let attempts = 0;
  texted(customer).code = code;
  console.log(`SMS to +${customer.msisdn}: your Brivon Money code is ${code}.`);

  const number = homeNumber(customer.msisdn);
  const ask = (why?: string): Step => ({
    scene: form(
      [
        headline(t('Saisissez le code reçu', 'Enter the code we sent')),
        paragraph(t(`Il a été envoyé par SMS au ${number}.`, `It went by text message to ${number}.`)),
        ...objection(why),
        space(24),
        {
          type: 'o-otp',
          data: {
            name: 'otp',
            seems_expired: 'otp_expired',
            format: 'numeric',
            placeholder: '------',
            is_required: true,
            min_length: 6,
            max_length: 6,
            countdown: true,
            expires_in_seconds: Math.round((expires - Date.now()) / 1000),
            expires_in_message: t('Le code expire dans ', 'The code expires in '),
            expired_message: t('Le code a expiré.', 'The code has expired.'),
          },
        },
      ],
      [
        button(t('Valider', 'Confirm')),
        button(t('Renvoyer le code', 'Send another code'), 'resend', { theme: 'clear', state: 2 }),
      ],
    ),
    answer({ action, otp }) {
      if (action === 'resend' || Date.now() > expires) return behindTextedCode(run, proceed);
      if (otp === code) return { ...proceed(), previousAllowed: false };
      if (++attempts < MOST_ATTEMPTS)
        return ask(t('Ce code n’est pas le bon.', 'That’s not the right code.'));
      const later = t('Recommencez dans un instant.', 'Start again in a moment.');
      return ending(run, 'refused', t('Trop d’essais', 'Too many attempts'), later);
    },
  });
  return ask();
}
