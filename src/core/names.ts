const initialOf = (word: string) => [...word][0]?.toUpperCase();

/** The initials that stand for a person without a picture. */
export function initialsOf(name: string | undefined): string {
  if (name === '') return '#';
  const [first = '', second] = name?.split(' ') ?? [];
  if (!second) return initialOf(name ?? '') ?? '';
  return first && `${initialOf(first)}${initialOf(second)}`;
}
