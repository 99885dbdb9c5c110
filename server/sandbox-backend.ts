import type { IncomingMessage, ServerResponse } from 'node:http';
import { Readable } from 'node:stream';
import { pipeline } from 'node:stream/promises';
import { answer, loadFeatures } from '../sandbox/backend';

export type Backend = (request: IncomingMessage, response: ServerResponse) => Promise<void>;

export async function sandboxBackend(): Promise<Backend> {
  await loadFeatures();
  return async (incoming, outgoing) => {
    const url = new URL((incoming.url ?? '/').replace(/^\/api/, ''), 'http://sandbox');
    const hasBody = incoming.method !== 'GET' && incoming.method !== 'HEAD';
    const request = new Request(url, {
      method: incoming.method,
      headers: Object.entries(incoming.headers).map(([name, value]) => [name, String(value)]),
      body: hasBody ? (Readable.toWeb(incoming) as ReadableStream) : undefined,
      duplex: 'half',
    } as RequestInit);
    try {
      const response = await answer(request);
      if (!response) return void outgoing.destroy();
      outgoing.writeHead(response.status, Object.fromEntries(response.headers));
      if (response.body) await pipeline(Readable.fromWeb(response.body as never), outgoing);
      else outgoing.end();
    } catch (error) {
      console.error(`${incoming.method} ${incoming.url}`, error);
      outgoing.destroy();
    }
  };
}
