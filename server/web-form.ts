import type { Site } from './second-origin';

// The listener on `navigation` outlives `document.write`, and hears links, forms and scripts alike.
// Only the app may frame this page, so only the app can be its parent.
const PAGE = String.raw`<!doctype html>
<meta name="viewport" content="width=device-width">
<script>
(() => {
  if (parent === window) return;
  const tell = (message) => parent.postMessage(message, '*');

  const answer = (address) => {
    const [, action, query] = /^[^:]+:\/\/(next|back)(?:[:\/][^?#]*)?(?:\?([^#]*))?(?:#|$)/i.exec(address) ?? [];
    const form = new URLSearchParams(query).get('form');
    if (!action || (action.toLowerCase() === 'next' && form === null)) return false;
    tell({ action: action.toLowerCase(), form });
    return true;
  };
  window.navigation?.addEventListener('navigate', (event) => {
    if (answer(event.destination.url)) event.preventDefault();
  });

  // Safari before 26.2 doesn't tell where a page leads. There the answers lead to places in this page.
  const HERE = location.origin + '/#';
  const leadHere = (html) => html.replace(/\b[a-z][\w+.-]*:\/\/(next|back)(?![\w.-])/gi, HERE + '$&');

  // Another window couldn't answer: what leads there for that stays here.
  const meant = (address) => String(address).replace(HERE, '');
  const answers = (address) => /^[^:]+:\/\/(next|back)\b/i.test(meant(address));
  const keepHere = (element, address, target = 'target') => {
    if (element.hasAttribute(target) && answers(address)) element.setAttribute(target, '_self');
  };
  const { open } = window;
  window.open = (address, ...more) => answers(address) ? location.assign(address) : open(address, ...more);
  const addressOf = (form, submitter) => submitter?.getAttribute('formaction') ?? form.getAttribute('action');
  // To get to a place in this page, a form would send all that it says to the gateway.
  const answerForm = (form, submitter) => {
    const address = addressOf(form, submitter);
    if (window.navigation || !answers(address)) return false;
    answer(meant(address).replace(/[?#].*/, '') + '?' + new URLSearchParams(new FormData(form, submitter)));
    return true;
  };
  const { submit } = HTMLFormElement.prototype;
  HTMLFormElement.prototype.submit = function () {
    keepHere(this, addressOf(this));
    if (!answerForm(this)) submit.call(this);
  };
  const watch = () => {
    addEventListener('click', ({ target }) => {
      const link = target.closest('a, area');
      if (link) keepHere(link, link.getAttribute('href'));
    }, true);
    addEventListener('submit', ({ target, submitter }) => {
      const address = addressOf(target, submitter);
      keepHere(target, address);
      if (submitter) keepHere(submitter, address, 'formtarget');
    }, true);
    addEventListener('submit', (event) => {
      if (!event.defaultPrevented && answerForm(event.target, event.submitter)) event.preventDefault();
    });
    addEventListener('hashchange', () => {
      if (answer(location.hash.slice(1))) history.replaceState(null, '', '/');
    });
  };

  addEventListener('message', ({ source, data }) => {
    if (source !== parent || typeof data?.html !== 'string') return;
    document.open();
    // This has dropped every listener.
    watch();
    document.write(window.navigation ? data.html : leadHere(data.html));
    document.close();
  });
  tell({ action: 'ready' });
})();
</script>`;

/** Shows the HTML of a mini-service's web form, and tells the app when that leads to "…://next?form=…" or "…://back". */
export const webForm: Site = ({ url }) =>
  new URL(url).pathname === '/'
    ? new Response(PAGE, { headers: { 'content-type': 'text/html; charset=utf-8' } })
    : new Response(null, { status: 404 });
