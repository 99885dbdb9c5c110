import { useSyncExternalStore } from 'react';
import { onRemembered, type Session, session } from '@/api/session';

/** Something the device knows of its customer, in a view: `useSession(({ user }) => user?.avatar)`. */
export const useSession = <Value extends string | number | boolean | undefined>(
  select: (session: Session) => Value,
): Value => {
  const read = () => select(session);
  return useSyncExternalStore(onRemembered, read, read);
};
