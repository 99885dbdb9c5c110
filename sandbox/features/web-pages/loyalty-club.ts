/*
 * Serves a partner's loyalty club with two pages, a points card and a list of rewards. A visitor
 * is recognised by the club's cookie or else by the bearer token, and gets a cookie on the first
 * successful visit. That cookie carries later requests, because a browser doesn't add the token to
 * the links between the two pages by itself.
 */
import { randomUUID } from 'node:crypto';
import type { Customer, Said } from '../../kit/kit';
import { site } from '../../kit/sites';
import { customerOf } from '../../operator/sessions';
import { languageOf, partnerPage } from './partner-page';

const BRAND = { name: 'Café Lagune', colour: '#7a4420' };
/**
 * The same for all customers. The bar's maximum of 300 and the 60 missing points in the text are
 * written out by hand (300 − 240 = 60), so they must change together with this number.
 */
const POINTS = 240;

const REWARDS: [Said, number][] = [
  [{ fr: 'Un croissant', en: 'A croissant', ar: 'كرواسون' }, 150],
  [{ fr: 'Un café au choix', en: 'Any coffee', ar: 'قهوة من اختيارك' }, 300],
  [{ fr: 'Un petit-déjeuner', en: 'A breakfast', ar: 'وجبة فطور' }, 800],
];

/** Who is behind each of the club's own cookies. */
const visits = new Map<string, Customer>();

/** It learns who comes from the first request's token, and from then on trusts its own cookie more than any token. */
site('club', (request) => {
  const language = languageOf(request);
  const say = (texts: Said) => texts[language];
  const { headers, url } = request;
  const arriving = customerOf(headers.get('authorization')?.replace(/^Bearer /, '') ?? '');
  const isRewards = new URL(url).pathname === '/rewards';
  // The pattern takes word characters and hyphens, which covers the random UUIDs given out below.
  // A cookie that isn't in the map, for instance after a restart, leaves the token to decide.
  const known = visits.get(/\bvisit=([\w-]+)/.exec(headers.get('cookie') ?? '')?.[1] ?? '');
  const customer = known ?? arriving;
  if (!customer) {
    const signIn = say({
      fr: 'Connectez-vous à votre compte Brivon pour voir vos points.',
      en: 'Sign in to your Brivon account to see your points.',
      ar: 'سجّل الدخول إلى حسابك في Brivon لعرض نقاطك.',
    });
    return partnerPage(BRAND, language, `<section><p>${signIn}</p></section>`, 401);
  }

  const points = say({ fr: 'points', en: 'points', ar: 'نقطة' });
  const rewards = say({ fr: 'Vos récompenses', en: 'Your rewards', ar: 'مكافآتك' });
  const card = `
    <h1>${say({ fr: 'Bonjour', en: 'Hello', ar: 'مرحبًا' })} ${customer.firstName}</h1>
    <section>
      <p><strong>${POINTS}</strong> ${points}</p>
      <progress value="${POINTS}" max="300" aria-label="${points}"></progress>
      <small>${say({
        fr: 'Encore 60 points et votre prochain café est offert.',
        en: '60 more points, and your next coffee is on us.',
        ar: '60 نقطة أخرى وقهوتك القادمة مجانية.',
      })}</small>
    </section>
    <a href="/rewards?lang=${language}">${rewards}</a>`;
  const list = `
    <h1>${rewards}</h1>
    <section>${REWARDS.map(([name, cost]) => `<p class="row">${say(name)} <small>${cost} ${points}</small></p>`).join('')}</section>
    <a href="/card?lang=${language}">${say({ fr: 'Ma carte', en: 'My card', ar: 'بطاقتي' })}</a>`;
  // Any path other than "/rewards" shows the card, "/" and "/card" included.
  const page = partnerPage(BRAND, language, isRewards ? list : card);
  // Reached only with a customer, so a refused visitor gets no cookie. A known one keeps the
  // existing cookie, and the map doesn't grow with each page.
  if (!known) {
    const visit = randomUUID();
    visits.set(visit, customer);
    page.headers.set('set-cookie', `visit=${visit}; Path=/; HttpOnly; SameSite=Lax`);
  }
  return page;
});
