import { readdir } from 'node:fs/promises';
import { isMap } from '@/core/parse-json';
import { control, runControl } from './kit/controls';
import { documentAt } from './kit/documents';
import { type Fault, planFaults, takeFault } from './kit/faults';
import {
  Answer,
  type Call,
  type Customer,
  dataForTemplate,
  dataOf,
  type Endpoint,
  findEndpoint,
  isLanguage,
  type Json,
  type Language,
  publicEndpoint,
  Refusal,
  refuse,
  type Said,
  screenAskedFor,
  screens,
  templateOf,
} from './kit/kit';
import { answerAsOtherServer, SERVERS } from './kit/other-servers';
import { strictly } from './kit/strict-answers';
import { booksOf } from './operator/books';
import { findOrAddCustomer, resetCustomers } from './operator/customers';
import './operator/global';
import './operator/session-calls';
import { customerOf, endSessions } from './operator/sessions';

const MESSAGES: Record<'signIn' | 'notFound', Said> = {
  signIn: {
    fr: 'Votre session a expiré. Veuillez vous reconnecter.',
    en: 'Your session has expired. Please sign in again.',
    ar: 'انتهت جلستك. يرجى تسجيل الدخول من جديد.',
  },
  notFound: { fr: 'Page introuvable.', en: 'Page not found.', ar: 'الصفحة غير موجودة.' },
};

publicEndpoint('/screens/data', (call) => {
  const name = screenAskedFor(call.body);
  if (!call.customer && screens.has(name) && !screens.get(name)?.guests)
    refuse(401, 401, call.say(MESSAGES.signIn));
  return dataOf(name, call) ?? refuse(404, 404, call.say(MESSAGES.notFound));
});

publicEndpoint('/templates', (call) =>
  Object.fromEntries(
    [...screens.keys()].flatMap((name) => {
      const template = templateOf(name, call.language);
      return template ? [[name, Buffer.from(template).toString('base64')]] : [];
    }),
  ),
);

/** Loads every feature of the sandbox: each is a file that declares its screens and endpoints when imported. */
export async function loadFeatures(): Promise<void> {
  const folder = new URL('./features/', import.meta.url);
  for (const file of (await readdir(folder, { recursive: true })).sort()) {
    if (/(?<!\.test)\.ts$/.test(file)) await import(new URL(file, folder).href);
  }
}

control('/sandbox/faults', ({ faults }) => planFaults(faults as Fault[]));
control('/sandbox/expire', ({ msisdn }) => endSessions({ msisdn: String(msisdn) }));
control('/sandbox/reset', resetCustomers);
control('/sandbox/books', ({ msisdn }) => booksOf(findOrAddCustomer(String(msisdn))));

function languageOf(headers: Headers, customer?: Customer): Language {
  const asked = headers.get('x-lang-mobile') ?? headers.get('x-lang') ?? customer?.language ?? 'fr';
  return isLanguage(asked) ? asked : 'fr';
}

function readBody(text: string): Json | undefined {
  try {
    const body: unknown = JSON.parse(text || '{}');
    return isMap(body) ? body : undefined;
  } catch {
    return undefined;
  }
}

const REQUIRED_HEADERS = ['x-tenantId', 'x-lang-mobile', 'x-release-version'];

/** What the backend answers before it looks at what is asked. */
function refusalOfForm(headers: Headers): Response | undefined {
  const refusal = (code: number, message: string) => Response.json({ code, message }, { status: code });
  if (!headers.get('content-type')?.startsWith('application/json'))
    return refusal(415, 'The content type must be application/json.');
  const missing = REQUIRED_HEADERS.find((name) => !headers.has(name));
  return missing ? refusal(400, `The header ${missing} is missing.`) : undefined;
}

/** Answers one request as the operator's backend would. `null` means that the connection breaks. */
export async function answer(request: Request): Promise<Response | null> {
  const url = new URL(request.url);
  if (url.pathname.startsWith(`${SERVERS}/`)) return answerAsOtherServer(request);
  const body = readBody(await request.text());
  if (!body) return Response.json({ code: 400, message: 'The body is no JSON object.' }, { status: 400 });
  if (url.pathname.startsWith('/sandbox/')) return runControl(url.pathname, body);
  const document = documentAt(url.pathname);
  if (document) return document;
  const refusal = refusalOfForm(request.headers);
  if (refusal) return refusal;

  const guest = url.pathname.startsWith('/public/');
  const path = guest ? url.pathname.slice('/public'.length) : url.pathname;
  const fault = takeFault(path);
  if (fault?.delay) await new Promise((resolve) => setTimeout(resolve, fault.delay));
  if (fault?.status === 204) return new Response(null, { status: 204 });
  if (fault?.status) return Response.json(fault.answer ?? {}, { status: fault.status });

  const customer = guest
    ? undefined
    : customerOf(request.headers.get('authorization')?.replace(/^Bearer /, '') ?? '');
  const language = languageOf(request.headers, customer);
  const say = (texts: Said) => texts[language];
  const found = findEndpoint(path);
  if (!found) return Response.json({ code: 404, message: say(MESSAGES.notFound) }, { status: 404 });
  const { guests } = found.endpoint;
  if (!customer && guests !== 'always' && !(guest && guests === 'public')) {
    return Response.json({ code: 401, message: say(MESSAGES.signIn) }, { status: 401 });
  }
  const call: Call = {
    path,
    rest: found.rest,
    body,
    query: url.searchParams,
    headers: request.headers,
    language,
    customer,
    say,
  };
  const response = await carryOut(found.endpoint, call);
  return fault?.lost ? null : response;
}

async function carryOut(endpoint: Endpoint, call: Call): Promise<Response> {
  try {
    const result = await endpoint.handle(call as Call & { customer: Customer });
    if (!(result instanceof Answer)) return written(call, result ?? {});
    const { body, ...head } = result;
    return body === undefined ? new Response(null, head) : written(call, body, head);
  } catch (error) {
    if (error instanceof Refusal) return written(call, error.answer, { status: error.status });
    throw error;
  }
}

function written({ path, body }: Call, answer: unknown, head?: ResponseInit): Response {
  const name = screenAskedFor(body);
  const json = strictly(answer, `${path} ${name}`);
  return Response.json(path === '/screens/data' && isMap(json) ? dataForTemplate(name, json) : json, head);
}
