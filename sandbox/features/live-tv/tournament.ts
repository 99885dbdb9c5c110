import { endpoint, refuse, type Said } from '../../kit/kit';
import { picture } from '../../samples/pictures';
import { page, type Say } from '../../samples/sample';
import { addService } from '../marketplace/catalogue';
import { subscriptionTo } from '../marketplace/subscriptions';
import { logo } from '../tv/posters';
import { liveStream, slots } from './broadcast';

const PASS = 'tournament-pass';
const MATCH = 'CAN_MATCH';

addService({
  id: PASS,
  category: 'video',
  scene: 'football',
  price: 1_000,
  title: { fr: 'Pass Coupe', en: 'Cup Pass', ar: 'باقة الكأس' },
  subTitle: { fr: 'Tous les matchs en direct', en: 'Every match, live', ar: 'كل المباريات مباشرة' },
  about: {
    fr: 'Suivez tous les matchs de la Coupe en direct sur votre téléphone, des poules à la finale.',
    en: 'Follow every match of the Cup live on your phone, from the groups to the final.',
    ar: 'تابع كل مباريات الكأس مباشرة على هاتفك، من دور المجموعات إلى النهائي.',
  },
  seeIt: ({ say, body }) => ({
    title: say({ fr: 'Voir le match', en: 'See the match', ar: 'شاهد المباراة' }),
    destination:
      body.previousScreen === MATCH
        ? page('/CanMatchPagePath', MATCH, { popUntilRoot: 'true' })
        : page('/CanMainPagePath'),
  }),
});

const passPage = page('/DetailServicePage', undefined, {
  itemId: PASS,
  entityType: 'SERVICE',
  body: { entityType: 'SERVICE', reference: PASS, previousScreen: MATCH },
});

const TEAMS: Said[] = [
  { fr: 'Côte d’Ivoire', en: 'Ivory Coast', ar: 'ساحل العاج' },
  { fr: 'Sénégal', en: 'Senegal', ar: 'السنغال' },
  { fr: 'Maroc', en: 'Morocco', ar: 'المغرب' },
  { fr: 'Mali', en: 'Mali', ar: 'مالي' },
  { fr: 'Égypte', en: 'Egypt', ar: 'مصر' },
  { fr: 'Ghana', en: 'Ghana', ar: 'غانا' },
  { fr: 'Cameroun', en: 'Cameroon', ar: 'الكاميرون' },
  { fr: 'Tunisie', en: 'Tunisia', ar: 'تونس' },
];

const cup = (number: number): Said => ({ fr: `Coupe ${number}`, en: `Cup ${number}`, ar: `الكأس ${number}` });

/** The first always has a match on. Each shows one group of four teams. */
const CHANNELS = [
  { id: 'cup-1', name: cup(1), group: 'A', teams: TEAMS.slice(0, 4), every: 120 },
  { id: 'cup-2', name: cup(2), group: 'B', teams: TEAMS.slice(4), every: 360, firstAfter: 180 },
];

const PAIRS = ['01', '23', '02', '13', '03', '12'];

const matchesOn = (say: Say, { id, group, teams, ...rhythm }: (typeof CHANNELS)[number]) =>
  slots(5, { ...rhythm, lasts: 120 }).map(({ turn, ...times }) => ({
    channelId: id,
    title: [...(PAIRS[turn % PAIRS.length] as string)].map((at) => say(teams[+at] as Said)).join(' – '),
    category: say({ fr: `Groupe ${group}`, en: `Group ${group}`, ar: `المجموعة ${group}` }),
    language: say({ fr: 'Français', en: 'French', ar: 'الفرنسية' }),
    image: picture('football'),
    ...times,
  }));

endpoint('/channels', ({ say }) => ({
  channels: CHANNELS.map(({ id, name }) => ({ id, name: say(name), logo: logo(name.fr) })),
}));

endpoint('/programs', ({ body, say, customer }) => {
  if (!body.channelId) return { programs: CHANNELS.flatMap((channel) => matchesOn(say, channel)) };
  const programs = matchesOn(say, CHANNELS.find(({ id }) => id === body.channelId) ?? refuse(404, 404));
  const hasPass = () => Boolean(subscriptionTo(customer, PASS));
  if (!hasPass()) return { programs, passDestination: passPage };
  const live = programs.find(({ start }) => +start <= Date.now());
  if (!live) return { programs };
  return {
    programs,
    stream: liveStream(() => hasPass() && Date.now() < +live.end),
    remainingSeconds: Math.ceil((+live.end - Date.now()) / 1000),
  };
});
