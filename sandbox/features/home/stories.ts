import type * as z from 'zod/mini';
import type { ItemStoryDto } from '@/entities/stories';
import { publicEndpoint, refuse, type Said } from '../../kit/kit';
import { picture, type Scene } from '../../samples/pictures';

const STORIES: Record<string, Scene> = { 1: 'football', 2: 'concert', 3: 'market' };

publicEndpoint('/story/stories/*', ({ rest, say }) => {
  const scene = Object.hasOwn(STORIES, rest) ? STORIES[rest] : undefined;
  if (!scene) {
    const message: Said = {
      fr: 'Cette story est terminée.',
      en: 'This story has ended.',
      ar: 'انتهت هذه القصة.',
    };
    refuse(404, 404, say(message));
  }
  const images = { image: [{ value: picture(scene) }] };
  return { picto: images, galery: [images] } satisfies z.input<typeof ItemStoryDto>;
});
