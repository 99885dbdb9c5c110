import { useSession } from '@/app-state/use-session';
import { isBlank } from '@/core/text';
import { useReadableNumber } from '@/core/use-readable-number';
import { BlockHeader } from '@/design/layout/section-header';

/** The customer by name; by number as long as the name isn’t known. */
export function Greeting({ text, msisdn = '' }: { text: string | undefined; msisdn?: string }) {
  const name = useSession(({ user }) => user?.name);
  // Sign-in names whoever has told no name by their number.
  const isNameless = isBlank(name) || /^\d+$/.test(name);
  const number = useReadableNumber(isNameless ? msisdn || (name ?? '') : '');
  if (isBlank(text)) return null;
  return <BlockHeader title={`${text} ${isNameless ? number : name}`} />;
}
