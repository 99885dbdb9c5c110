/*
 * Turns the first four items of each marketplace list into cards, once a language function is
 * given.
 */
import { cardOf, EVENTS, type Item, PARTNERS, SERVICES } from '../features/marketplace/catalogue';
import type { Say } from './sample';

const firstOf = (items: Item[]) => (say: Say) => items.slice(0, 4).map((item) => cardOf(say, item));

export const events = firstOf(EVENTS);
export const services = firstOf(SERVICES);
export const partners = firstOf(PARTNERS);
