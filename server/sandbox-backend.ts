import { answer, loadFeatures } from '../sandbox/backend';
import type { Backend } from './gateway';

/** The sandbox in place of the operator's backend, its answers compressed as a real one's. */
export async function sandboxBackend(): Promise<Backend> {
  await loadFeatures();
  return async (path, request) => {
    const response = await answer(new Request(new URL(path, 'http://sandbox'), request));
    if (!response?.body || !request.headers.get('accept-encoding')?.includes('gzip')) return response;
    const headers = new Headers(response.headers);
    headers.set('content-encoding', 'gzip');
    headers.delete('content-length');
    const body = response.body.pipeThrough(new CompressionStream('gzip'));
    return new Response(body, { status: response.status, headers });
  };
}
