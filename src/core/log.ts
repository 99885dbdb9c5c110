import { settings } from './settings';

/** The developer's console, silent where the configuration says so. Never give it a token or a code. */
export const log = {
  debug(name: string, message: unknown): void {
    // biome-ignore lint/suspicious/noConsole: the one place that writes there
    if (settings.enableGeneralLog) console.debug(`💡 ${name}`, message);
  },
  error(name: string, error: unknown): void {
    // biome-ignore lint/suspicious/noConsole: the one place that writes there
    if (settings.enableGeneralLog) console.error(`💢 ${name}`, error);
  },
};
