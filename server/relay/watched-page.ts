import { createHash } from 'node:crypto';
import { setImmediate } from 'node:timers/promises';
import type { FrameReport } from '../../src/entities/frame-report';

/** As a value in a script inside a page of any encoding. */
const literal = (value: unknown) =>
  JSON.stringify(value).replace(
    /[<\u007f-\uffff]/g,
    (letter) => `\\u${letter.charCodeAt(0).toString(16).padStart(4, '0')}`,
  );

// The page's policy lets only the app frame it.
const TELL = `const tell = (report) => parent === top && parent.postMessage({ ...report, frame: window.name }, '*');`;

/** A page of the gateway's own that tells the app, and goes on to `target` if there is one. */
export function reportingPage(reports: FrameReport[], target?: string): string {
  const goOn = target ? `location.replace(${literal(target)});` : '';
  return `<!doctype html><script>${TELL} ${literal(reports)}.forEach(tell); ${goOn}</script>`;
}

/**
 * The same for a form that goes on to `target` with all that it says. A field may have the name of a function of the
 * form's, and takes its place from then on.
 */
export const repeatingPage = (reports: FrameReport[], target: string, fields: [string, string][]) =>
  `${reportingPage(reports)}<form method="post" accept-charset="utf-8"></form><script>
const [form] = document.forms;
const inputOf = ([name, value]) => Object.assign(document.createElement('input'), { type: 'hidden', name, value });
form.setAttribute('action', ${literal(target)});
form.append(...${literal(fields)}.map(inputOf));
HTMLFormElement.prototype.submit.call(form);
</script>`;

/** Tells the app that there is no answer of the partner's to show. */
export const failurePage = () =>
  new Response(reportingPage([{ failed: true }]), { status: 502, headers: { 'content-type': 'text/html' } });

/**
 * Tells the app where a relayed page is and where it goes, and keeps it on the relay when a script names a listed
 * origin in full. `relays` has the relay's origin for each of those. What the page opens in place of the top stays in its
 * own frame: in a phone's web view it is the top itself. The page's cookies stay with its host: one for the
 * whole domain would reach the app, other partners and the phone's next customer.
 */
export const watchScript = (address: URL, relays: Record<string, string>) => `{
${TELL}
const relays = ${literal(relays)};
const real = (url) => url.replace(location.origin, ${literal(address.origin)});
const { get, set } = Object.getOwnPropertyDescriptor(Document.prototype, 'cookie');
const setForThisHost = (cookie) => set.call(document, String(cookie).replace(/; *domain *=[^;]*/gi, ''));
Object.defineProperty(document, 'cookie', { configurable: true, get, set: setForThisHost });
history.replaceState(history.state, '', location.origin + ${literal(address.pathname + address.search)} + location.hash);
const tellPlace = () => tell({ reached: real(location.href) });
tellPlace();
window.navigation?.addEventListener('currententrychange', tellPlace);
window.navigation?.addEventListener('navigate', (event) => {
  const { url, sameDocument } = event.destination;
  const { origin, protocol } = new URL(url);
  if (relays[origin] && event.cancelable && !event.formData) {
    event.preventDefault();
    location.assign(url.replace(origin, relays[origin]));
  } else if (!protocol.startsWith('http')) tell({ reached: url });
  else if (!sameDocument) tell({ next: real(url) });
});
if (parent === top) {
  const { getAttribute, setAttribute } = Element.prototype;
  const stay = (element, name = 'target') => {
    if (element && /^_(top|parent)$/i.test(getAttribute.call(element, name))) setAttribute.call(element, name, '_self');
  };
  const stayAll = (...elements) => [document.querySelector('base[target]'), ...elements].forEach((element) => stay(element));
  addEventListener('click', ({ target }) => stayAll(target.closest('a, area')), true);
  addEventListener('submit', ({ target, submitter }) => {
    stayAll(target);
    stay(submitter, 'formtarget');
  }, true);
  const { submit } = HTMLFormElement.prototype;
  HTMLFormElement.prototype.submit = function () {
    stayAll(this);
    submit.call(this);
  };
  const { open } = window;
  window.open = (url, target, ...more) => open(url, /^_(top|parent)$/i.test(target) ? '_self' : target, ...more);
}
const FIELDS = 'input:not([type=submit], [type=image], [type=button]), select, textarea, label';
addEventListener('click', ({ target }) => {
  if (!target.matches('html, body, main, section, form') && !target.closest(FIELDS)) tell({ tapped: true });
}, true);
addEventListener('submit', () => tell({ tapped: true }), true);
let hasTyped = false;
addEventListener('input', () => { hasTyped = true; }, true);
addEventListener('pagehide', () => tell({ left: true, tapped: hasTyped }));
addEventListener('blur', () => setTimeout(() => {
  if (document.activeElement?.matches('iframe')) tell({ tapped: true });
}));
}`;

const LINK = /\b(?:href|src|action)=["']?(https?:\/\/[\w.:-]+)/gi;

/** After so many links it is somebody else's turn: a page full of them would hold up every payment. */
const LINKS_IN_A_ROW = 1_000;

/** The page with the script in front of its own, and its links, forms and files on the relay. */
export async function watchedPage(
  page: string,
  script: string,
  relays: Record<string, string>,
): Promise<string> {
  const start = page.slice(0, 1024);
  // Browsers look for these two at the very start.
  const first = /<meta[^>]+charset[^>]*>/i.exec(start) ?? /<!doctype[^>]*>|^\xEF\xBB\xBF/i.exec(start);
  const at = first ? first.index + first[0].length : 0;
  const rest = page.slice(at);
  const pieces = [page.slice(0, at), `<script>${script}</script>`];
  let copied = 0;
  let links = 0;
  for (const { index, 0: link, 1: origin = '' } of rest.matchAll(LINK)) {
    links += 1;
    if (links % LINKS_IN_A_ROW === 0) await setImmediate();
    const relay = relays[origin];
    if (!relay) continue;
    const end = index + link.length;
    pieces.push(rest.slice(copied, end - origin.length), relay);
    copied = end;
  }
  pieces.push(rest.slice(copied));
  return pieces.join('');
}

/** The page's own policies, changed only so far that the app may frame it and the script may run. */
export function policyWith(policies: string, script: string, relays: Record<string, string>): string {
  const hash = `'sha256-${createHash('sha256').update(script).digest('base64')}'`;
  const changed = (directive: string) => {
    const [name = '', ...given] = directive.trim().split(/\s+/);
    if (/^frame-ancestors$/i.test(name)) return [];
    const sources = given.flatMap((source) => [source, relays[source] ?? []].flat());
    // Beside a hash, 'unsafe-inline' would count no more.
    const allowsAny = /'unsafe-inline'/.test(directive) && !/'(nonce-|sha\d|strict-dynamic)/.test(directive);
    const needsHash = /^(default-src|script-src|script-src-elem)$/i.test(name) && !allowsAny;
    return [name, ...(needsHash ? [...sources.filter((source) => source !== "'none'"), hash] : sources)].join(
      ' ',
    );
  };
  return policies
    .split(',')
    .map((policy) => policy.split(';').flatMap(changed).join('; '))
    .join(', ');
}
