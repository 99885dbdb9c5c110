/*
 * Answers with the pictures of a story, whose number is the last part of the path: 2 gives the
 * concert and music scenes.
 */
import type * as z from 'zod/mini';
import type { ItemStoryDto } from '@/entities/stories';
import { publicEndpoint, refuse, type Said } from '../../kit/kit';
import { picture, type Scene } from '../../samples/pictures';

const STORIES: Record<string, Scene[]> = {
  1: ['football', 'press'],
  2: ['concert', 'music'],
  3: ['market', 'food'],
};

publicEndpoint('/story/stories/*', ({ rest, say }) => {
  // Without hasOwn, an inherited name such as 'constructor' would pass for a story.
  const scenes = Object.hasOwn(STORIES, rest) ? STORIES[rest] : undefined;
  if (!scenes) {
    const message: Said = {
      fr: 'Cette story est terminée.',
      en: 'This story has ended.',
      ar: 'انتهت هذه القصة.',
    };
    refuse(404, 404, say(message));
  }
  const galery = scenes.map((scene) => ({ image: [{ isoCode: 'fr', value: picture(scene) }] }));
  // The first picture is also the cover, so a story needs at least one scene.
  return { picto: galery[0], galery } satisfies z.input<typeof ItemStoryDto>;
});
