import type { Site } from '../../server/second-origin';
import type { Call } from './kit';

export const sites = new Map<string, Site>();

/** A partner's web site, on an origin of its own: `site('club', (request) => html('<h1>…'))`. */
export function site(name: string, answer: Site): void {
  if (sites.has(name)) throw new Error(`the site ${name} is declared twice`);
  sites.set(name, answer);
}

/** Where the browser finds a page of a site, for a destination's `url`. */
export const sitePage = ({ headers }: Pick<Call, 'headers'>, name: string, path = '/') =>
  `http://${name}.localhost${headers.get('host')?.match(/:\d+$/)?.[0] ?? ''}${path}`;

export const html = (page: string, status = 200) =>
  new Response(page, { status, headers: { 'content-type': 'text/html; charset=utf-8' } });
