/*
 * Presents the news as a screen with two tabs, one opening the magazine in a web view and the
 * other the NEWS_EVENTS screen. A single handler serves the whole magazine: it shows an article if
 * the link names one, and otherwise the list of titles.
 */
import type * as z from 'zod/mini';
import type { OrgTabBarChipEntity } from '@/organisms/controls/tabs/record';
import { type Said, screen } from '../../kit/kit';
import { site, sitePage } from '../../kit/sites';
import { complete } from '../../operator/customer-blocks';
import { cardLCarousel } from '../../samples/card-carousels';
import { framedPage, languageOf } from '../web-pages/partner-page';

export const NEWS: Said = { fr: 'Actualités', en: 'News', ar: 'الأخبار' };

/**
 * An article is addressed by its place here, so inserting one before the end changes what existing
 * links open.
 */
const ARTICLES: [title: Said, text: Said][] = [
  [
    { fr: 'La 5G arrive à Bouaké', en: '5G comes to Bouaké', ar: 'الجيل الخامس يصل إلى بواكي' },
    {
      fr: 'Le centre-ville est couvert dès ce mois-ci, sans changer d’offre.',
      en: 'The town center is covered from this month, on your current plan.',
      ar: 'وسط المدينة مغطى ابتداءً من هذا الشهر، دون تغيير عرضك.',
    },
  ],
  [
    { fr: 'Gare aux faux messages', en: 'Beware of fake messages', ar: 'احذر الرسائل المزيفة' },
    {
      fr: 'Brivon ne vous demandera jamais votre code secret, ni par appel ni par SMS.',
      en: 'Brivon will never ask for your secret code, by phone or by text.',
      ar: 'لن تطلب منك Brivon رمزك السري أبدًا، لا بالهاتف ولا برسالة.',
    },
  ],
];

site('magazine', (request) => {
  const language = languageOf(request);
  // With article=1 the second article is shown. Without the parameter the index is -1, which finds
  // nothing, and the empty array leaves both title and text undefined, so the list appears. A
  // number past the end does the same.
  const [title, text] = ARTICLES[Number(new URL(request.url).searchParams.get('article') ?? -1)] ?? [];
  // The links repeat the language because a relative link that starts with a question mark
  // replaces the whole query string.
  const content =
    title && text
      ? `<section><h1>${title[language]}</h1><p>${text[language]}</p></section>`
      : ARTICLES.map(
          ([title], index) =>
            `<section><h2><a href="?lang=${language}&article=${index}">${title[language]}</a></h2></section>`,
        ).join('');
  return framedPage({ name: 'Brivon Mag', colour: '#b04f00' }, language, content);
});

screen('NEWS', {
  title: NEWS,
  guests: true,
  blocks: {
    tabs: {
      organismName: 'org_tab_chip_bar',
      // The address is made for each call, as it depends on the caller and the language.
      data: (call): z.input<typeof OrgTabBarChipEntity> => ({
        items: [
          {
            label: call.say({ fr: 'Le magazine', en: 'The magazine', ar: 'المجلة' }),
            destinationModel: {
              destinationType: 'WEB_VIEW',
              url: sitePage(call, 'magazine', `/?lang=${call.language}`),
            },
          },
          {
            label: call.say({ fr: 'À l’affiche', en: 'What’s on', ar: 'الفعاليات' }),
            destinationModel: { screenName: 'NEWS_EVENTS' },
          },
        ],
      }),
    },
  },
});

screen('NEWS_EVENTS', { guests: true, blocks: { events: complete(cardLCarousel) } });
