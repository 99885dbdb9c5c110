import type { Site } from './second-origin';

// The listener on `navigation` outlives `document.write`, and hears links, forms and scripts alike.
// Only the app may frame this page, so only the app can be its parent.
const PAGE = String.raw`<!doctype html>
<meta name="viewport" content="width=device-width">
<script>
(() => {
  if (parent === window) return;
  const tell = (message) => parent.postMessage(message, '*');

  window.navigation?.addEventListener('navigate', (event) => {
    const [, action, query] = /^[^:]+:\/\/(next|back)(?:[:\/][^?#]*)?(?:\?([^#]*))?(?:#|$)/i.exec(event.destination.url) ?? [];
    const form = new URLSearchParams(query).get('form');
    if (!action || (action.toLowerCase() === 'next' && form === null)) return;
    event.preventDefault();
    tell({ action: action.toLowerCase(), form });
  });

  addEventListener('message', ({ source, data }) => {
    if (source !== parent || typeof data?.html !== 'string') return;
    document.open();
    document.write(data.html);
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
