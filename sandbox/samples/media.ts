/*
 * Builds sample data for the app's pictures: previews, stories and banners. Scenes and translated
 * words wait in tables until `say` is given, because words drawn into a picture must already be in
 * the reader's language. Stories get their pages from `storyPicture`, the rest get their covers
 * from `photo`. `bannersOf` is exported so that other zones can build banners of the same shape.
 */
import { OrgContentBanner } from '@/organisms/media/banners/record';
import { OrgPreviewCardCarouselEntity, OrgPreviewCardEntity } from '@/organisms/media/previews/record';
import { OrgListStoryEntity } from '@/organisms/media/stories/record';
import type { Said } from '../kit/kit';
import { type Scene, storyPicture } from './pictures';
import { type Destination, page, photo, sample } from './sample';

const PREVIEWS: Said = { fr: 'En images', en: 'In pictures', ar: 'بالصور' };

export const previewHorizantal = sample('org_preview_horizantal', OrgPreviewCardCarouselEntity)(
  () => ({ items: [{ cover: photo('concert') }, { cover: photo('music') }, { cover: photo('sea') }] }),
  PREVIEWS,
);

/**
 * Groups the covers under titled sections, one level deeper than the flat list of
 * `previewHorizantal`.
 */
export const listPreview = sample('org_list_preview', OrgPreviewCardEntity)(
  (say) => ({
    items: [
      {
        sectionTitle: say({ fr: 'La salle', en: 'The venue', ar: 'القاعة' }),
        items: [{ cover: photo('theatre') }, { cover: photo('city') }],
      },
      {
        sectionTitle: say({ fr: 'Les artistes', en: 'The artists', ar: 'الفنانون' }),
        items: [{ cover: photo('person') }, { cover: photo('music') }],
      },
    ],
  }),
  PREVIEWS,
);

/**
 * The words are drawn into the picture of the scene, not sent beside it.
 */
type StoryPage = [scene: Scene, words: Said];

/**
 * Naming `first` apart from the others means the type refuses a story without pages, so
 * `storyCarousel` can read `pages[0]` without a check. One page is enough, as 'story-safety'
 * shows.
 */
const STORIES: [itemId: string, title: Said, first: StoryPage, ...others: StoryPage[]][] = [
  [
    'story-summer',
    { fr: 'L’été arrive', en: 'Summer is coming', ar: 'الصيف قادم' },
    [
      'sea',
      {
        fr: 'L’été arrive sur les plages',
        en: 'Summer is coming to the beach',
        ar: 'الصيف قادم إلى الشواطئ',
      },
    ],
    [
      'music',
      { fr: 'Emportez toute votre musique', en: 'Take all your music along', ar: 'خذ كل موسيقاك معك' },
    ],
  ],
  [
    'story-safety',
    { fr: 'Restez prudent', en: 'Stay safe', ar: 'كن حذرًا' },
    [
      'care',
      {
        fr: 'Ne donnez jamais votre code secret',
        en: 'Never share your secret code',
        ar: 'لا تعطِ رمزك السري لأحد',
      },
    ],
  ],
  [
    'story-cup',
    { fr: 'La Coupe', en: 'The Cup', ar: 'الكأس' },
    ['football', { fr: 'Tous les matchs de la Coupe', en: 'Every match of the Cup', ar: 'كل مباريات الكأس' }],
    ['city', { fr: 'En direct, où que vous soyez', en: 'Live, wherever you are', ar: 'مباشرة أينما كنت' }],
  ],
];

/**
 * The rest pattern gathers the first page and the others into one list, in order: 'story-summer'
 * yields sea, then music. Its thumbnail is the scene of the first page without the words. The page
 * to open is given once for the whole carousel, while a story's own destination holds only
 * tracking with its id.
 */
export const storyCarousel = sample(
  'org_story_carousel',
  OrgListStoryEntity,
)((say) => ({
  destinationModel: page('/FullScreenStoryPage'),
  items: STORIES.map(([itemId, title, ...pages]) => ({
    itemId,
    title: say(title),
    thumbnail: photo(pages[0][0]),
    seen: 'false',
    items: pages.map(([scene, words]) => ({ type: 'IMAGE', value: storyPicture(scene, say(words)) })),
    destinationModel: { track: { eventName: 'Story Clicked', properties: { story_id: itemId } } },
  })),
}));

/**
 * The label is used twice by `bannersOf`, as the banner's text and as the second argument of
 * `photo`, so both are in the same language.
 */
export type Banner = [label: Said, scene: Scene, destination: Destination];

/** The banners of one zone of the app, which has them renewed by its name. */
export const bannersOf = (zone: string, banners: Banner[]) =>
  sample(
    'org_content_banner',
    OrgContentBanner,
  )((say) => ({
    items: banners.map(([label, scene, destinationModel]) => ({
      label: say(label),
      cover: photo(scene, say(label)),
      destinationModel,
    })),
    action: { path: '/organisms/banners', body: { zone } },
  }));

/**
 * The zone name ends up in the body of the banners' action. The destinations contain no translated
 * text, so they can be built at once, while labels and covers wait for `say`.
 */
export const contentBanner = bannersOf('home', [
  [
    { fr: 'La Coupe en direct', en: 'Watch the Cup live', ar: 'الكأس مباشرة' },
    'football',
    page('/CanMainPagePath'),
  ],
  [
    { fr: 'Smartphones à crédit', en: 'Phones on credit', ar: 'هواتف بالتقسيط' },
    'phone',
    page('/PartnersDetailsPagePath', undefined, { itemId: 'partner-phones', entityType: 'VENDOR' }),
  ],
  [{ fr: 'La télé en direct', en: 'Live TV', ar: 'البث المباشر' }, 'film', page('/ZarozeDiMainPagePath')],
]);
