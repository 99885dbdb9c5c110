import { type Call, type Customer, endpoint, refuse } from './kit';

type Command = (call: Call & { customer: Customer }, request: Record<string, unknown>) => unknown;

const commands = new Map<string, Command>();

/** What "/command" does for an `actionName`: `command('DOWNLOAD_BILLS', (call, { itemId }) => …)`. */
export function command(actionName: string, run: Command): void {
  if (commands.has(actionName)) throw new Error(`the command ${actionName} is declared twice`);
  commands.set(actionName, run);
}

endpoint('/command', (call) => {
  const run = commands.get(String(call.body.actionName));
  if (!run) {
    const message = { fr: 'Action inconnue.', en: 'Unknown action.', ar: 'إجراء غير معروف.' };
    refuse(400, 400, call.say(message));
  }
  return run(call, Object(call.body.request));
});
