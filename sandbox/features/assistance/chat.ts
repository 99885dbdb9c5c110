/*
 * Runs a small support chat: a GET serves the page, and its script posts messages back to the same
 * site for a plain-text answer. The page posts an empty message when it loads, which brings the
 * greeting; other messages are matched against the help centre's questions. The customer's signed
 * identity goes with each message, but it serves just to put a first name in the greeting. No
 * conversation is stored between requests.
 */
import { createHmac } from 'node:crypto';
import type { Language, Said } from '../../kit/kit';
import { site } from '../../kit/sites';
import { findCustomer } from '../../operator/customers';
import { framedPage, languageOf } from '../web-pages/partner-page';
import { QUESTIONS } from './help-centre';

/** The settings that lead to this chat service. */
export const SANDBOX_CHAT = { dimelo_domain_name: 'chat.localhost', lsasrw_kan_ajj: 'secret of the sandbox' };

const FIELD: Said = { fr: 'Votre message', en: 'Your message', ar: 'رسالتك' };
const SEND: Said = { fr: 'Envoyer', en: 'Send', ar: 'إرسال' };
const TELL_MORE: Said = {
  fr: 'Pouvez-vous préciser ? Je peux vous aider pour votre code secret, un transfert ou votre carte SIM.',
  en: 'Could you tell me more? I can help with your secret code, a transfer or your SIM card.',
  ar: 'هل يمكنك التوضيح؟ يمكنني مساعدتك بشأن رمزك السري أو تحويل أو شريحتك.',
};

const greeting = (name: string): Said => ({
  fr: `Bonjour${name}, je suis Mariam. Comment puis-je vous aider ?`,
  en: `Hello${name}, I’m Mariam. How can I help?`,
  ar: `مرحبًا${name}، أنا مريم. كيف يمكنني مساعدتك؟`,
});

/** Nobody for a token that is forged or too old. */
function customerOf(identity: string) {
  // A token has three parts joined by dots: a head, a content and a signature over the first two.
  // An empty identity has no signature and so matches nothing.
  const [head, content = '', signature] = identity.split('.');
  const expected = createHmac('sha256', SANDBOX_CHAT.lsasrw_kan_ajj).update(`${head}.${content}`);
  // This comparison comes before the parsing, so `JSON.parse` sees only content that was signed
  // with the shared key.
  if (signature !== expected.digest('base64url')) return undefined;
  const { msisdn, exp } = JSON.parse(Buffer.from(content, 'base64url').toString());
  // `exp` is in seconds and the clock in milliseconds. A token without `exp` gives NaN, which
  // compares as false and so counts as expired.
  return exp * 1000 > Date.now() ? findCustomer(msisdn) : undefined;
}

function answerTo(message: string, identity: string): Said {
  // The first question that matches wins: 'I lost my pin' gets the secret-code answer, although
  // the SIM entry matches 'lost' too.
  if (message) return QUESTIONS.find(({ about }) => about.test(message))?.answer ?? TELL_MORE;
  const name = customerOf(identity)?.firstName;
  return greeting(name ? ` ${name}` : '');
}

/**
 * The script reads the identity from the address's fragment, which browsers leave out of requests,
 * and posts it itself. Posting to `location.search` keeps the page's query, and `textContent`
 * shows messages as text, never as markup.
 */
const conversation = (language: Language) => `
  <style>
    body { display: grid; grid-template-rows: auto minmax(0, 1fr); block-size: 100dvh }
    main { grid-template-rows: minmax(0, 1fr) auto; padding: 12px }
    [role=log] { display: flex; flex-direction: column; gap: 8px; overflow-y: auto }
    [role=log] p { max-inline-size: 85%; align-self: start; padding: 10px 14px; border-radius: 16px; background: #fff; overflow-wrap: anywhere }
    [role=log] .own { align-self: end; color: #fff; background: var(--brand) }
    form { grid-template-columns: 1fr auto; gap: 8px; padding: 8px }
  </style>
  <div role="log"></div>
  <form>
    <input required autocomplete="off" aria-label="${FIELD[language]}" placeholder="${FIELD[language]}">
    <button>${SEND[language]}</button>
  </form>
  <script>
    const [log, form, field] = document.querySelectorAll('[role=log], form, input');
    function show(textContent, className = '') {
      log.append(Object.assign(document.createElement('p'), { textContent, className }));
      log.scrollTop = log.scrollHeight;
    }
    async function send(message) {
      const identity = new URLSearchParams(location.hash.slice(1)).get('identity');
      const answer = await fetch(location.search, { method: 'POST', body: new URLSearchParams({ identity, message }) });
      show(await answer.text());
    }
    form.onsubmit = (event) => {
      event.preventDefault();
      show(field.value, 'own');
      send(field.value);
      form.reset();
    };
    send('');
  </script>`;

site('chat', async (request) => {
  const language = languageOf(request);
  if (request.method !== 'POST') {
    return framedPage({ name: 'Mariam · Brivon', colour: '#b04f00' }, language, conversation(language));
  }
  const sent = new URLSearchParams(await request.text());
  return new Response(answerTo(sent.get('message') ?? '', sent.get('identity') ?? '')[language]);
});
