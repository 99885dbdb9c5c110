import * as z from 'zod/mini';
import { isBlank, plainText } from '@/core/text';
import { integerText, jsonMap, opt, text, vital } from '@/entities/codecs';
import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import type { Language } from '@/l10n/texts';
import type { Host } from './runner/host';

export const OpenServiceEntity = z.object({
  /** With `version` it names the service; without it `reference` does. */
  uuid: vital(text),
  version: vital(z.object({ major: integerText, minor: integerText, patch: integerText })),
  reference: vital(text),
  /** May hold markup. */
  name: opt(text),
  defaultLanguage: opt(text),
  /** The scanned text, and the id of its code. */
  url: opt(text),
  qrCode: opt(text),
  input: vital(jsonMap),
});

export type Opening = Pick<Host, 'service' | 'language' | 'title' | 'payload' | 'input'>;

/** Which service to run, and how. Nothing for a descriptor that can't be read. */
export function openingOf(given: string | ArgumentsDataScreen, appLanguage: Language): Opening | undefined {
  // Services speak no Arabic.
  const language = appLanguage === 'fr' ? 'fra' : 'eng';
  if (typeof given === 'string')
    return isBlank(given) ? undefined : { service: { reference: given }, language, title: '' };
  const descriptor = z.safeParse(OpenServiceEntity, given.body ?? {}).data;
  if (!descriptor) return undefined;
  const { uuid, reference = '', defaultLanguage, name, url, qrCode, input } = descriptor;
  const { major = 0, minor = 0, patch = 0 } = descriptor.version ?? {};
  return {
    service: isBlank(uuid) ? { reference } : { id: uuid, version: { major, minor, patch } },
    language: defaultLanguage === 'fra' || defaultLanguage === 'eng' ? defaultLanguage : language,
    title: plainText(name),
    payload: url ?? qrCode,
    input,
  };
}
