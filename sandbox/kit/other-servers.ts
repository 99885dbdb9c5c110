import { takeFault } from './faults';

/** Below this the sandbox stands in for the servers beside the backend. */
export const SERVERS = '/sandbox/servers';

type Server = (request: Request) => Response | Promise<Response>;

const servers = new Map<string, Server>();

/**
 * A server beside the backend: `otherServer('/tv', (request) => …)`. Its requests' paths are without that name;
 * a fault's path is with it.
 */
export function otherServer(name: `/${string}`, server: Server): void {
  if (servers.has(name)) throw new Error(`the server ${name} is declared twice`);
  servers.set(name, server);
}

export async function answerAsOtherServer(request: Request): Promise<Response | null> {
  const { pathname, search, origin } = new URL(request.url);
  const path = pathname.slice(SERVERS.length);
  const name = `/${path.split('/')[1]}`;
  const server = servers.get(name);
  if (!server) return new Response(null, { status: 404 });
  const fault = takeFault(path);
  if (fault?.delay) await new Promise((resolve) => setTimeout(resolve, fault.delay));
  if (fault?.status) return Response.json(fault.answer ?? {}, { status: fault.status });
  const response = await server(new Request(origin + path.slice(name.length) + search, request));
  return fault?.lost ? null : response;
}
