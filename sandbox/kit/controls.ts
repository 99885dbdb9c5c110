import type { Json } from './kit';

const controls = new Map<string, (body: Json) => unknown>();

/**
 * What tests may do to the sandbox itself, never part of the operator's backend:
 * `control('/sandbox/code', ({ msisdn }) => ({ code: … }))`, in a journey `app.sandbox('/sandbox/code', { msisdn })`.
 */
export function control(path: `/sandbox/${string}`, run: (body: Json) => unknown): void {
  if (controls.has(path)) throw new Error(`${path} is declared twice`);
  controls.set(path, run);
}

export async function runControl(path: string, body: Json): Promise<Response> {
  const run = controls.get(path);
  return run ? Response.json((await run(body)) ?? {}) : new Response(null, { status: 404 });
}
