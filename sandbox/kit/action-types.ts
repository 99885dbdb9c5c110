import { type Call, refuse, type Said, type SignedIn } from './kit';

const UNKNOWN: Said = { fr: 'Opération inconnue.', en: 'Unknown operation.', ar: 'عملية غير معروفة.' };

/** For a screen that several features answer: each declares what it shows for the `actionType` in the body. */
export function byActionType<Shown>(screenName: string) {
  const shows = new Map<string, (call: SignedIn) => Shown>();
  return {
    declare(actionType: string, show: (call: SignedIn) => Shown): void {
      if (shows.has(actionType)) throw new Error(`${screenName} is declared twice for ${actionType}`);
      shows.set(actionType, show);
    },
    shownFor(call: Call): Shown {
      const show = shows.get(String(call.body.actionType)) ?? refuse(400, 400, call.say(UNKNOWN));
      return show(call as SignedIn);
    },
  };
}
