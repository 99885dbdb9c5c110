/*
 * Runs the handler that a feature has registered for the `actionName` in the body of a "/command"
 * request.
 */
import { type Call, type Json, publicEndpoint, refuse, type SignedIn } from './kit';

type Command = (call: SignedIn, request: Json) => unknown;

const commands = new Map<string, Command>();

/** What "/command" does for an `actionName`: `command('DOWNLOAD_BILLS', (call, { itemId }) => …)`. */
export function command(actionName: string, run: Command): void {
  if (commands.has(actionName)) throw new Error(`the command ${actionName} is declared twice`);
  commands.set(actionName, run);
}

const openToGuests = new Set<string>();

/** The same for an action that guests may send too. */
export function publicCommand(actionName: string, run: (call: Call, request: Json) => unknown): void {
  // Registering comes first: a duplicate name throws before it could open an existing customers'
  // command to guests.
  command(actionName, run);
  openToGuests.add(actionName);
}

publicEndpoint('/command', (call) => {
  const actionName = String(call.body.actionName);
  // Checked before the lookup, so a guest gets 401 for an unknown name too.
  if (!call.customer && !openToGuests.has(actionName)) refuse(401, 401);
  const run = commands.get(actionName);
  if (!run) {
    const message = { fr: 'Action inconnue.', en: 'Unknown action.', ar: 'إجراء غير معروف.' };
    refuse(400, 400, call.say(message));
  }
  // `Object` turns a missing or null request into {}, which handlers can destructure.
  return run(call as SignedIn, Object(call.body.request));
});
