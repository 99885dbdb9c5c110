/*
 * Insures a phone through a long chain of steps, and serves the insurer's terms on a small site
 * that the first step links to. The customer picks a plan, fills in details, enters a texted code,
 * photographs an ID card and then themselves, answers a web form, and scans two QR codes before
 * the policy is issued. Each function builds one stage and gives the next from its `answer`. The
 * plan's title and the run travel along as arguments, while most of what is typed on the way is
 * not carried further.
 */
import { randomInt } from 'node:crypto';
import { site, sitePage } from '../../kit/sites';
import { picture } from '../../samples/pictures';
import { languageOf, partnerPage } from '../web-pages/partner-page';
import { fail, type Run, type Step, service } from './engine';
import { behindPhoto } from './photo-store';
import { button, form, headline, input, note, paragraph, space, subtitle, table } from './scenes';
import { behindTextedCode } from './texted-code';

// The service with every kind of scene and component. Its code is "bmk://assur".
service('assur', offer, { id: '7c1d0e52-assur', name: 'Brivon <b>Assur</b>' });

// Follows the language of the request: French gets the French terms, and any other language the
// English ones.
site('assur', (request) => {
  const isFrench = languageOf(request) === 'fr';
  const terms = isFrench
    ? [
        'Conditions de l’assurance',
        'Votre téléphone est couvert dès aujourd’hui, pendant un an.',
        'Les trois premiers mois sont offerts. Vous pouvez résilier à tout moment.',
        'Déclarez un dommage dans les cinq jours, avec la facture du téléphone.',
      ]
    : [
        'Insurance terms',
        'Your phone is covered from today, for a year.',
        'The first three months are free. You can cancel at any time.',
        'Report any damage within five days, with the phone’s receipt.',
      ];
  // The first string is the heading and the others become a paragraph each, so a rule can be added
  // to either list without touching the markup.
  const [title, ...rules] = terms;
  const text = `<h1>${title}</h1><section>${rules.map((rule) => `<p>${rule}</p>`).join('')}</section>`;
  return partnerPage({ name: 'Brivon Assur', colour: '#5b3a8e' }, isFrench ? 'fr' : 'en', text);
});

/**
 * The plans are built before the scene because `answer` looks the chosen one up in the same list
 * that was shown.
 */
function offer(run: Run): Step {
  const { t } = run;
  const plans = [
    {
      id: 'screen',
      title: t('Écran', 'Screen'),
      subtitle: t('Casse de l’écran', 'A broken screen'),
      img: picture('phone'),
    },
    {
      id: 'all',
      title: t('Tous risques', 'All risks'),
      subtitle: t('Casse, vol et eau', 'Damage, theft, water'),
      img: picture('care'),
    },
  ].map((plan) => ({ ...plan, amount: t('3 mois offerts', '3 months free') }));
  const slides = [
    {
      img: picture('city'),
      text: t('Réparé en 48 h', 'Repaired in 48 hours'),
      desc: t('Dans 30 ateliers', 'At 30 workshops'),
    },
    {
      img: picture('sea'),
      text: t('Même en voyage', 'Even abroad'),
      desc: t('Dans le monde entier', 'All over the world'),
    },
  ];
  const html = t(
    '<p><b>Sans engagement</b> : résiliez quand vous voulez.</p>',
    '<p><b>No commitment</b>: cancel whenever you like.</p>',
  );
  // The terms open on a separate site that knows nothing of the run, so its language goes along in
  // the address, as in `/?lang=fr`.
  const link = {
    link: sitePage(run, 'assur', `/?lang=${run.language}`),
    action: 'open',
    theme: 'clear',
  };
  return {
    scene: form(
      [
        { type: 'image', data: { img: picture('phone'), style: { width: { unit: '%', value: 100 } } } },
        headline(t('Assurez votre téléphone', 'Insure your phone')),
        { type: 'html', data: { html } },
        {
          type: 'o-list-product',
          data: { name: 'plan', clickable: true, theme: 'img-l-amount-o-shadow', list: plans },
        },
        space(12),
        { type: 'carousel', data: { autoplay: true, list: slides } },
        space(12),
        subtitle(t('Une question ?', 'Any questions?')),
        { type: 'phone-number', data: { phone_number: '+225 27 20 00 00 00' } },
        { type: 'address', data: { address: 'Tour A & B, avenue Chardy, Abidjan' } },
        { type: 'merchant-code', data: { merchant_code: '123456' } },
        { type: 'separator', data: { theme: 'thin' } },
        { type: 'button-link', data: { ...link, text: t('Lire les conditions', 'Read the terms') } },
      ],
      [],
      { header: { overlay: true }, page: {}, footer: {} },
    ),
    // The form gives the plan's id, and the title goes on to the policy already in the customer's
    // language: `all` becomes "All risks" in English. An id that wasn't offered fails the form.
    answer: ({ plan }) => details(run, plans.find(({ id }) => id === plan)?.title ?? fail('form')),
  };
}

/**
 * The limits on the fields, such as the password's rules and the price range, are sent to the app
 * as part of the scene. On this side, `answer` tests the name and the terms.
 */
function details(run: Run, plan: string): Step {
  const { t } = run;
  const towns = ['Abidjan', 'Bouaké', 'Daloa', 'Korhogo', 'San-Pédro', 'Yamoussoukro'];
  const password = {
    min_length: 6,
    must_contain_uppercase_english_letter: true,
    must_contain_lowercase_english_letter: true,
    must_contain_digit: true,
    must_contain_special_character: true,
  };
  const states = [
    { id: 'new', text: t('Neuf', 'New'), desc: t('Acheté en boutique', 'Bought in a shop') },
    { id: 'used', text: t('D’occasion', 'Second-hand'), desc: t('En bon état', 'In good condition') },
  ];
  const tick = (name: string, theme: string, text: string, must_be?: boolean) => ({
    type: 'checkbox',
    data: { name, theme, text, desc: '', must_be },
  });
  const required = { is_required: true, theme: 'default' };
  // The latest purchase date is today in UTC, cut from the ISO text to its first ten characters.
  // It is worked out whenever the step is built, so it doesn't grow stale while the server runs.
  const dates = { minimum_date: '2020-01-01', maximum_date: new Date().toISOString().slice(0, 10) };
  return {
    scene: form(
      [
        headline(t('Vous et votre téléphone', 'You and your phone')),
        input('text', 'name', t('Nom complet', 'Full name'), {
          max_length: 40,
          forbidden_characters: '0123456789',
        }),
        input('text', 'email', t('E-mail', 'Email'), {
          regex: '^\\S+@\\S+$',
          error_message: t(
            'Saisissez une adresse comme awa@exemple.ci',
            'Enter an address like awa@example.ci',
          ),
          is_required: false,
        }),
        input('phoneNumber', 'contact', t('Numéro d’un proche', 'A relative’s number'), {
          authorized_characters: '+0123456789 ',
        }),
        {
          type: 'dropdown',
          data: {
            ...required,
            name: 'town',
            label: t('Ville', 'Town'),
            list: towns.map((id) => ({ id, label: id })),
          },
        },
        input('password', 'password', t('Mot de passe du contrat', 'Password for the policy'), password),
        { type: 'separator', data: { theme: 'thick' } },
        input('currency', 'price', t('Prix d’achat', 'Purchase price'), {
          currency: 'XOF',
          min_number: 20_000,
          max_number: 900_000,
        }),
        {
          type: 'date-picker',
          data: { ...required, ...dates, name: 'bought', label: t('Date d’achat', 'Date of purchase') },
        },
        { type: 'radiobutton', data: { ...required, name: 'state', list: states } },
        tick('broken', 'toggle', t('Il est déjà abîmé', 'It is damaged already'), false),
        tick('terms', 'checkbox', t('J’accepte les conditions', 'I accept the terms'), true),
      ],
      [button(t('Continuer', 'Continue'))],
      { header: {}, page: {}, footer: { shadow: true } },
    ),
    answer({ name, terms }) {
      // The terms must be exactly `true`, so a text such as "true" is refused.
      if (!name || terms !== true) fail('form');
      const card = {
        mode: 2,
        data: { text: t('Placez votre pièce d’identité dans le cadre', 'Put your ID card in the frame') },
      };
      // Each stage is passed as a function, so it is built when the one before it is done. Read
      // from the inside out, the calls give the order: texted code, card, selfie, habits, serial
      // number. To add a stage, wrap the function that leads to what should follow it.
      const selfie = () => behindPhoto(run, { mode: 1 }, () => habits(run, () => serial(run, plan)));
      return behindTextedCode(run, () => behindPhoto(run, card, selfie));
    },
  };
}

/**
 * Takes the following step as a function and not by name, so this page can be put elsewhere in the
 * chain unchanged.
 */
function habits({ t, language }: Run, proceed: () => Step): Step {
  // Both choices share the name `cover`, so the browser lets one be picked, and `required` stops
  // the form from being sent with none.
  const choice = (value: string, label: string) =>
    `<label><input type="radio" name="cover" value="${value}" required> ${label}</label>`;
  const html = `<!doctype html><html lang="${language}"><title>Brivon Assur</title>
<style>
  body { margin: 16px; font: 16px/1.4 system-ui, sans-serif }
  h1 { font-size: 22px }
  label, a { display: block; padding: 12px 0 }
  a { color: #b35200; text-align: center }
  button { width: 100%; margin-top: 16px; padding: 14px; border: 0; border-radius: 24px; background: #f16e00; font: inherit; font-weight: 700 }
</style>
<h1>${t('Protégez-vous votre téléphone ?', 'Do you protect your phone?')}</h1>
<form>
  ${choice('case', t('Oui, avec une coque', 'Yes, with a case'))}
  ${choice('none', t('Pas encore', 'Not yet'))}
  <button>${t('Envoyer', 'Send')}</button>
</form>
<a href="service://back">${t('Revenir en arrière', 'Go back a step')}</a>
<script>
  document.forms[0].onsubmit = (event) => {
    event.preventDefault();
    const form = JSON.stringify(Object.fromEntries(new FormData(event.target)));
    location.href = 'service://next?form=' + encodeURIComponent(form);
  };
</script>`;
  return {
    scene: { type: 'webform', webform: { html } },
    // Any choice leads on; the value itself isn't kept.
    answer: ({ cover }) => (cover ? proceed() : fail('form')),
  };
}

/** The code on the phone's box, then the one on its receipt. */
function serial(run: Run, plan: string): Step {
  const { t } = run;
  const text = t(
    'Scannez le code QR de la boîte, puis celui de la facture.',
    'Scan the QR code on the box, then the one on the receipt.',
  );
  // The reader sits inside a form here, with text around it, while the receipt's reader below is a
  // whole scene. The one button goes back, and so it gives no answer.
  return {
    scene: form(
      [
        headline(t('Dernière étape', 'Last step')),
        { type: 'text', data: { text, style: { font_size: 16 } } },
        { type: 'flexible-space' },
        { type: 'qr_code_reader', data: { qr_code: { name: 'box' } } },
      ],
      [button(t('Retour', 'Back'), 'back', { action: 'back', theme: 'outline' })],
    ),
    // The second scan is a step of its own, nested here so that its `answer` still has `box` from
    // the first.
    answer: ({ box }) => ({
      scene: { type: 'qr_code_reader', qr_code: { name: 'receipt' } },
      // Both codes are needed, but just the one from the box is printed on the policy, as the
      // serial number.
      answer: ({ receipt }) => (box && receipt ? policy(run, plan, String(box)) : fail('form')),
    }),
  };
}

function policy({ t }: Run, plan: string, serial: string): Step {
  // Six digits, from 100000 to 999999, as the upper bound is excluded. Drawn once when the step is
  // built, so the label, the QR code and the output below hold the same number.
  const number = `AS-${randomInt(1e5, 1e6)}`;
  const cost = [{ title: t('À payer aujourd’hui', 'To pay today'), amount: '0 FCFA' }];
  const scene = form(
    [
      headline(t('Votre téléphone est assuré', 'Your phone is insured')),
      paragraph(t('Présentez ce code à l’atelier.', 'Show this code at the workshop.')),
      { type: 'show_qr_code', data: { qr_code: { label: number, payload: number } } },
      table([t('Formule', 'Plan'), plan], [t('Numéro de série', 'Serial number'), serial]),
      { type: 'o-list-two-line-account', data: { list: cost } },
      note(t('Le contrat vous est envoyé par SMS.', 'The policy is on its way by text message.')),
    ],
    [button(t('Terminer', 'Done'))],
  );
  // The policy now exists, so going back to the scans is refused. The tags are added around the
  // finished form and carry the plan as JSON text.
  return {
    scene: {
      ...scene,
      tags: { analytic: 'Insurance Subscribed', analytics_params: JSON.stringify({ plan }) },
    },
    previousAllowed: false,
    // Hands the policy number to whoever opened the service. It has no `answer`, so the engine
    // marks it as the end of the run.
    answer: () => ({ scene: { type: 'return', output: { policy: number } }, previousAllowed: false }),
  };
}
