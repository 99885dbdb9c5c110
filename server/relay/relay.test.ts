import { setImmediate } from 'node:timers/promises';
import { afterEach, expect, test, vi } from 'vitest';
import { wholeBody } from '../backend';
import { claimsInMemory } from '../claims';
import { createRelay } from './relay';
import { watchedPage } from './watched-page';

const TOKEN = 'Bearer the-customers-token';
const configuration = { web_page_hosts: ['club.example', 'pay.example'], web_page_secret: 'shared' };

const HTML = { 'content-type': 'text/html' };

afterEach(() => vi.useRealTimers());

/** Two gateways in front of partners who answer with `answer`, and a browser that follows redirects on the relay. */
function setUp(answer: (request: Request) => Response = () => new Response('hello')) {
  const asked: Request[] = [];
  const claims = claimsInMemory();
  const gateway = () =>
    createRelay(configuration, claims, (request) => {
      asked.push(request);
      return answer(request);
    });
  const [first, second] = [gateway(), gateway()];

  const ask = (url: string, customer?: string) =>
    first.giveTicket({
      method: 'POST',
      path: '/web-ticket',
      headers: { authorization: TOKEN },
      body: Buffer.from(JSON.stringify({ url, customer })),
    });
  async function addressFor(url: string, customer?: string): Promise<string> {
    const { site, path } = JSON.parse(String(await wholeBody((await ask(url, customer)) ?? { status: 0 })));
    return `https://${site}.pages.example${path}`;
  }
  async function open(address: string, init?: RequestInit, relay = second): Promise<Response> {
    const site = relay.findSite(new URL(address).host.replace('.pages.example', ''));
    const response = (await site?.(new Request(address, init))) ?? new Response(null, { status: 404 });
    const location = response.headers.get('location');
    return location?.includes('.pages.example') ? open(location, init) : response;
  }
  const tokens = () => asked.map(({ url, headers }) => [url, headers.get('authorization')]);
  return { ask, addressFor, open, asked, tokens, first, second };
}

test('a ticket brings the token to its page once, at whichever gateway, and doesn’t show it', async () => {
  const { addressFor, open, tokens, first } = setUp();
  const address = await addressFor('https://club.example/a?b=c%20d');
  const ticket = Buffer.from(new URL(address).searchParams.get('_ticket') ?? '', 'base64url');
  expect(address + ticket).not.toContain('customers');
  await open(address);
  await open(address, {}, first);
  expect(tokens()).toEqual([
    ['https://club.example/a?b=c%20d', TOKEN],
    ['https://club.example/a?b=c%20d', null],
  ]);
});

test('a ticket is no good for another page, for another partner, changed, or late', async () => {
  const { addressFor, open, asked } = setUp();
  const address = await addressFor('https://club.example/a');
  const other = new URL(await addressFor('https://pay.example/a'));
  await open(address.replace('/a?', '/b?'));
  await open(other.origin + other.pathname + new URL(address).search);
  await open(address.replace('_ticket=', '_ticket=AAAA'));
  vi.useFakeTimers({ now: Date.now() + 61_000 });
  await open(address);
  expect(asked.map(({ headers }) => headers.get('authorization'))).toEqual([null, null, null, null]);
});

test.each([
  'https://evil.example/club.example',
  'https://club.example@evil.example/',
  'https://club.example.evil.example/',
  'https://club.example:8443/',
  'http://club.example/',
  'http://club.localhost/',
  'nonsense',
])('%s gets no ticket', async (url) => {
  expect((await setUp().ask(url))?.status).toBe(403);
});

test('the token follows redirects among listed hosts, and no further', async () => {
  const { addressFor, open, tokens } = setUp(({ url }) =>
    Response.redirect(url.includes('club') ? 'https://pay.example/in' : 'https://evil.example/'),
  );
  const last = await open(await addressFor('https://club.example/'));
  expect(last.headers.get('location')).toBe('https://evil.example/');
  expect(tokens()).toEqual([
    ['https://club.example/', TOKEN],
    ['https://pay.example/in', TOKEN],
  ]);
});

test.each([302, 307])('a frame tells the app where a redirect (%i) leads', async (status) => {
  const { addressFor, open } = setUp(() => Response.redirect('https://evil.example/', status));
  const headers = { 'sec-fetch-dest': 'iframe' };
  const answer = await open(await addressFor('https://club.example/'), { headers });
  expect(await answer.text()).toContain('{"next":"https://evil.example/"}');
});

test.each([
  ['submit=%3C%2Fscript%3E&city=Bouak%C3%A9', '[["submit","\\u003c/script>"],["city","Bouak\\u00e9"]]'],
  ['', '[]'],
])('so it does where a form is sent on, with all that it says: "%s"', async (body, fields) => {
  const { addressFor, open } = setUp(() => Response.redirect('https://evil.example/', 307));
  const headers = {
    'sec-fetch-dest': 'iframe',
    'sec-fetch-mode': 'navigate',
    'content-type': 'application/x-www-form-urlencoded',
  };
  const answer = await open(await addressFor('https://club.example/'), { method: 'POST', headers, body });
  const page = await answer.text();
  expect(page).toContain('{"next":"https://evil.example/"}');
  expect(page).toContain(fields);
});

test('a form too long to be written again goes on by the browser alone', async () => {
  const { addressFor, open } = setUp(() => Response.redirect('https://evil.example/', 307));
  const headers = { 'sec-fetch-dest': 'iframe', 'sec-fetch-mode': 'navigate' };
  const form = { method: 'POST', headers, body: `a=${'&a='.repeat(30_000)}` };
  const answer = await open(await addressFor('https://club.example/'), form);
  expect([answer.status, answer.headers.get('location')]).toEqual([307, 'https://evil.example/']);
});

test('a partner’s cookies stay its own, and a caller’s claims about the line stay outside', async () => {
  const { addressFor, open, asked } = setUp(
    () => new Response('', { headers: { 'set-cookie': 'a=1; Domain=pages.example; HttpOnly' } }),
  );
  const address = await addressFor('https://club.example/');
  const from = (site: string) => ({
    method: 'POST',
    headers: { cookie: 'a=1', 'sec-fetch-site': site, 'x-forwarded-for': '10.0.0.1', 'x-msisdn': '225' },
  });
  const { headers } = await open(address, from('same-origin'));
  await open(address, from('same-site'));
  expect(headers.getSetCookie()).toContain('a=1; HttpOnly; Secure; SameSite=None; Partitioned');
  expect(asked.map((request) => [...request.headers])).toEqual([[['cookie', 'a=1']], []]);
});

test('what a partner stores for one customer of a phone never greets another, also by another partner’s link', async () => {
  const link = '<a href="https://pay.example/saved-cards">';
  const { addressFor, open, asked } = setUp(() => new Response(link, { headers: HTML }));
  const originsFor = async (customer: string) => {
    const address = await addressFor('https://club.example/', customer);
    const [, next = ''] = /href="([^"]+)/.exec(await (await open(address)).text()) ?? [];
    await open(next);
    expect(asked.at(-1)?.url).toBe('https://pay.example/saved-cards');
    return [address, next].map((shown) => new URL(shown).origin);
  };
  const ofAwa = await originsFor('Awa');
  const ofYasmine = await originsFor('Yasmine');
  expect(new Set([...ofAwa, ...ofYasmine]).size).toBe(4);
  expect(await originsFor('Awa')).toEqual(ofAwa);
});

test('a form that the browser sends again reaches the partner once, and the same after an answer anew', async () => {
  const { addressFor, open, asked, first, second } = setUp(
    ({ method }) => new Response(method + asked.length, { headers: HTML }),
  );
  const address = (await addressFor('https://pay.example/card')).replace(/\?.*/, '');
  const textOf = async (answer: Response) => (await answer.text()).replace(/<script>{.*<\/script>/s, '');
  const shownBy = ({ headers }: Response) => headers.get('set-cookie')?.split(';')[0] ?? '';
  const pay = (cookie: string, gateway = first, visits = 1) => {
    const headers = {
      // Its counter of visits may have gone on since.
      cookie: `${cookie}; a=${visits}`,
      'sec-fetch-mode': 'navigate',
      'sec-fetch-site': 'same-origin',
    };
    return open(address, { method: 'POST', body: 'card=4242', headers }, gateway);
  };

  const shown = shownBy(await open(address));
  const answers = [...(await Promise.all([pay(shown), pay(shown)])), await pay(shown, first, 2)];
  expect(await Promise.all(answers.map(textOf))).toEqual(['POST2', 'POST2', 'POST2']);
  expect(await (await pay(shown, second)).text()).toContain('failed');
  expect(asked).toHaveLength(2);

  expect(await textOf(await pay(shownBy(answers[2] as Response)))).toBe('POST3');
  expect(await textOf(await pay(''))).toBe('POST4');
  expect(asked.map(({ url, headers }) => url + headers.get('cookie'))).toEqual([
    'https://pay.example/cardnull',
    ...Array(3).fill('https://pay.example/carda=1'),
  ]);
});

test('the answer to a form is for the browser that has sent it, and for nobody who reads a log', async () => {
  const { addressFor, second, asked } = setUp(() => new Response(`page ${asked.length}`, { headers: HTML }));
  const address = (await addressFor('https://pay.example/statement')).replace(/\?.*/, '');
  const site = second.findSite(new URL(address).host.replace('.pages.example', ''));
  const send = (url: string, cookie = '') =>
    site?.(
      new Request(url, { method: 'POST', body: 'of=Awa', headers: { cookie, 'sec-fetch-mode': 'navigate' } }),
    );

  const first = await send(address);
  const inLog = first?.headers.get('location') ?? '';
  const cookie = first?.headers.get('set-cookie') ?? '';
  // By this name and with these, no other partner can set it.
  expect(cookie).toMatch(/^__Host-shown=[\w-]{36}; Path=\/; HttpOnly; Secure; SameSite=None; Partitioned$/);
  const own = cookie.replace(/;.*/, '');
  for (const _ of [1, 2]) expect(await (await send(inLog, own))?.text()).toContain('page 1');
  expect(await (await send(inLog))?.text()).toContain('page 2');
});

test('a partner that hangs is given up before a proxy gives up the gateway, and a download goes on', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const headers = (url: string) => ({
    'content-type': url.endsWith('.pdf') ? 'application/pdf' : 'text/html',
  });
  const { addressFor, open } = setUp(({ url, signal }) => {
    const start = (page: ReadableStreamDefaultController) => {
      page.enqueue(new Uint8Array(1));
      signal.addEventListener('abort', () => page.error(signal.reason));
    };
    return new Response(new ReadableStream({ start }), { headers: headers(url) });
  });
  const download = (await open(await addressFor('https://club.example/a.pdf'))).body?.getReader();
  const page = open(await addressFor('https://club.example/'));
  await vi.advanceTimersByTimeAsync(59_000);
  expect((await page).status).toBe(502);
  expect((await download?.read())?.done).toBe(false);
});

test('a form may have an empty answer', async () => {
  const { addressFor, open } = setUp(() => new Response(null, { status: 204 }));
  const headers = { 'sec-fetch-mode': 'navigate' };
  const answer = await open(await addressFor('https://club.example/'), { method: 'POST', headers });
  expect(answer.status).toBe(204);
});

test('a page keeps its bytes and its policy; its links stay on the relay, what it submits stays as it is', async () => {
  const page = '<!doctype html>\xE9<a href="https://club.example/b"><input value="https://club.example/c">';
  const headers = {
    'content-type': 'text/html; charset=iso-8859-1',
    'content-security-policy': "script-src 'self'; frame-ancestors 'none'",
  };
  const { addressFor, open } = setUp(() => new Response(Buffer.from(page, 'latin1'), { headers }));
  const address = await addressFor('https://club.example/');
  const answer = await open(address);
  const shown = Buffer.from(await answer.arrayBuffer()).toString('latin1');
  expect(shown.replace(/<script>.*<\/script>/s, '')).toBe(
    page.replace('https://club.example', new URL(address).origin),
  );
  expect(answer.headers.get('content-security-policy')).toMatch(/^script-src 'self' 'sha256-[^']+'$/);
});

test.each([
  ['page that unpacks to more than a phone could show is given up', 'text/html', 502],
  ['download of any length is passed on as it comes', 'application/pdf', 200],
])('in answer to a form, a %s', async (_, type, status) => {
  const MEGABYTE = 1024 * 1024;
  let unpacked = 0;
  const pull = (page: ReadableStreamDefaultController) => {
    unpacked += 1;
    if (unpacked > 50) page.close();
    else page.enqueue(new Uint8Array(MEGABYTE));
  };
  const { addressFor, open } = setUp(
    () => new Response(new ReadableStream({ pull }), { headers: { 'content-type': type } }),
  );
  const headers = { 'sec-fetch-mode': 'navigate' };
  const answer = await open(await addressFor('https://club.example/'), { method: 'POST', headers });
  expect(answer.status).toBe(status);
  expect(unpacked).toBeLessThan(10);
  if (answer.ok) expect((await answer.arrayBuffer()).byteLength).toBe(50 * MEGABYTE);
});

test('a form that the partner has refused may be sent again with the same words', async () => {
  const { addressFor, open } = setUp(() => new Response('busy', { status: 503 }));
  const address = await addressFor('https://club.example/');
  const send = (cookie: string) =>
    open(address, { method: 'POST', headers: { cookie, 'sec-fetch-mode': 'navigate' } });
  const mark = (answer: Response) => answer.headers.get('set-cookie')?.split(';')[0];
  const first = mark(await send('__Host-shown=1'));
  expect(first).toMatch(/^__Host-shown=/);
  expect(mark(await send(String(first)))).not.toBe(first);
});

test('a page full of links lets others have their turn', async () => {
  const page = watchedPage('<a href=https://club.example>'.repeat(10_000), '', {}).then(() => 'the page');
  expect(await Promise.race([page, setImmediate('others')])).toBe('others');
});
