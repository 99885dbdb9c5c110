import type { TextEntity } from '@/entities/text-entity';
import { useDark } from '../foundation/theme';

/** The colour that the server gives a text in the theme of the moment. */
export function useTextColour(): (text: TextEntity | undefined) => string | undefined {
  const isDark = useDark();
  return ({ color, darkColor } = {}) => (isDark ? (darkColor ?? color) : color);
}
