import { dateFormatLog } from './dates';
import { log } from './log';
import { settings } from './settings';

export interface LoggedRequest {
  title: string;
  text: string;
}

const KEPT_REQUESTS = 500;
const LONGEST_VALUE = 300;
const LONGEST_BODY = 20_000;

const MASK = '***';
/** Names of whatever can hold a code, a token, a key or the order of a scrambled keypad. */
const SECRET =
  /token|secret|password|pin$|otp|.code$|encrypt|key|position|^em$|^emhas|^seq|authorization|accesslink|signature/i;
/** What customers type is sent as "code"; in an answer that names the server's refusal. */
const SENT_SECRET = new RegExp(`${SECRET.source}|^code$`, 'i');

function cut(text: string, length: number): string {
  return text.length > length ? `${text.slice(0, length)}… (${text.length})` : text;
}

function shown(value: unknown, secret: RegExp): string {
  const mask = (name: string, part: unknown) => {
    if (secret.test(name)) return MASK;
    return typeof part === 'string' ? cut(part, LONGEST_VALUE) : part;
  };
  return cut(JSON.stringify(value, mask, 2), LONGEST_BODY);
}

function shownAddress(url: URL): string {
  const address = new URL(url);
  for (const name of url.searchParams.keys()) {
    if (SENT_SECRET.test(name)) address.searchParams.set(name, MASK);
  }
  return address.href;
}

const requests: LoggedRequest[] = [];

/** The last requests, oldest first, for the debug page. */
export const loggedRequests = (): readonly LoggedRequest[] => requests;

export function clearRequestLog(): void {
  requests.length = 0;
}

/** Notes a request and returns how to note what came of it. */
export function logRequest(
  method: string,
  url: URL,
  headers: Headers,
  body: unknown,
): (result: string | number, answer?: unknown) => void {
  if (url.pathname.includes('resolve-qrcode')) return () => {};
  const request: LoggedRequest = { title: `New Request  ${dateFormatLog()}`, text: '' };
  requests.push(request);
  if (requests.length > KEPT_REQUESTS) requests.shift();

  const note = (line: string, details: unknown, secret: RegExp) => {
    const text = settings.enableGeneralLog ? `${line}\n${shown(details, secret)}` : line;
    request.text += `${text}\n\n`;
    log.debug('http', text);
  };
  const line = `${method} ${shownAddress(url)}`;
  note(line, { headers: Object.fromEntries(headers), body }, SENT_SECRET);
  return (result, answer = null) => {
    // Templates are long: only that they couldn't be had is worth a line.
    if (result !== 200 || !url.pathname.includes('templates')) note(`${result} ${line}`, answer, SECRET);
  };
}
