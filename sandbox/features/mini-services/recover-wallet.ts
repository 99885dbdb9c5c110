import { walletAccess } from '../../operator/wallet-access';
import { isGuessable, setSecretCode } from '../secret-code/secret-code';
import { fail, type Run, type Step, service } from './engine';
import { button, choices, ending, form, headline, input, objection, paragraph } from './scenes';
import { behindTextedCode } from './texted-code';

function unblocked(run: Run, title: string): Step {
  walletAccess(run.customer).blocked = false;
  const text = run.t('Vous pouvez à nouveau utiliser Brivon Money.', 'You can use Brivon Money again.');
  const tags = { analytic: 'self-deblocage', analytics_params: JSON.stringify({ channel: 'sms' }) };
  return ending(run, 'done', title, text, tags);
}

function newCode(run: Run, why?: string): Step {
  const { t } = run;
  const rules = {
    regex: '^\\d{4}$',
    max_length: 4,
    error_message: t('Saisissez 4 chiffres', 'Enter 4 digits'),
  };
  return {
    scene: form(
      [
        headline(t('Choisissez un nouveau code', 'Choose a new code')),
        paragraph(t('Quatre chiffres que vous seul connaissez.', 'Four digits that only you know.')),
        ...objection(why),
        input('password', 'code', t('Nouveau code secret', 'New secret code'), rules),
        input('password', 'again', t('Confirmez le code', 'Repeat the code'), rules),
      ],
      [button(t('Enregistrer', 'Save'))],
    ),
    answer({ code, again }) {
      if (typeof code !== 'string' || !/^\d{4}$/.test(code)) fail('form');
      if (code !== again) return newCode(run, t('Les deux codes sont différents.', 'The two codes differ.'));
      if (isGuessable(code))
        return newCode(run, t('Ce code est trop facile à deviner.', 'This code is too easy to guess.'));
      setSecretCode(run.customer, code);
      return unblocked(run, t('Votre code est modifié', 'Your code is changed'));
    },
  };
}

function forgotten(run: Run): Step {
  const { t, customer } = run;
  if (!customer.secretCode) fail('noAccess');
  return {
    scene: form(
      [
        headline(t('Code secret oublié', 'Forgotten secret code')),
        paragraph(
          t(
            'Nous vérifions par SMS que cette ligne est bien la vôtre, puis vous choisissez un nouveau code.',
            'We check by text message that this line is yours, then you choose a new code.',
          ),
        ),
      ],
      [button(t('Recevoir le SMS', 'Send the text message'))],
    ),
    answer: () => behindTextedCode(run, () => newCode(run)),
  };
}

service('secret-code-forgotten-pinpad', forgotten);
service('secret-code-forgotten-configure', forgotten);

service('unlock-account', (run) => {
  const { t, customer } = run;
  if (!walletAccess(customer).blocked) fail('noAccess');
  return {
    scene: form([
      headline(t('Débloquer mon compte', 'Unblock my account')),
      paragraph(
        t(
          'Votre compte a été bloqué après trois codes erronés. Un SMS va confirmer que c’est bien vous.',
          'Your account was blocked after three wrong codes. A text message will confirm that it’s you.',
        ),
      ),
      choices(
        ['keep', 'check', t('Je connais mon code', 'I know my code'), t('Le garder', 'Keep it')],
        [
          'change',
          'edit',
          t('Je l’ai oublié', 'I have forgotten it'),
          t('En choisir un autre', 'Choose another one'),
        ],
      ),
    ]),
    answer: ({ choice }) =>
      behindTextedCode(run, () =>
        choice === 'change'
          ? newCode(run)
          : unblocked(run, t('Votre compte est débloqué', 'Your account is unblocked')),
      ),
  };
});
