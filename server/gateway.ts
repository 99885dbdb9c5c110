import type { RequestListener } from 'node:http';
import type { Configuration } from './configuration';
import type { Pages } from './pages';
import { sandboxBackend } from './sandbox-backend';

interface Options {
  configuration: Configuration;
  pages: Pages;
}

export async function createGateway({ configuration, pages }: Options): Promise<RequestListener> {
  const backend = await sandboxBackend();
  return (request, response) => {
    const path = request.url ?? '/';
    if (path.startsWith('/api/')) backend(request, response);
    else if (path === '/assets/cfg/ci_prod_env.json') {
      response.setHeader('content-type', 'application/json').end(JSON.stringify(configuration));
    } else pages(request, response, () => response.writeHead(404).end());
  };
}
