import * as z from 'zod/mini';
import { opt, text } from '@/entities/codecs';
import { perNumberList } from './per-number-list';
import { session } from './session';

const MOST_KEPT = 10;

const contacts = perNumberList(
  'LIST_RECENT_CONTACTS_KEY',
  'msisdn',
  z.object({ actionName: text, recentMsisdns: opt(z.array(text)) }),
);

/** The numbers last used for an operation, newest first. */
export const getActionRecentContacts = (actionName: string): string[] =>
  contacts.entries().find((entry) => entry.actionName === actionName)?.recentMsisdns ?? [];

export async function addActionRecentContacts(actionName: string, numbers: string[]): Promise<boolean> {
  if (!session.msisdn || !numbers.length) return false;
  return contacts.change((own) => {
    const known = own.find((entry) => entry.actionName === actionName)?.recentMsisdns ?? [];
    const recentMsisdns = [...new Set([...numbers, ...known])].slice(0, MOST_KEPT);
    return [...own.filter((entry) => entry.actionName !== actionName), { actionName, recentMsisdns }];
  });
}
