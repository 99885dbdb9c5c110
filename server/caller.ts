import * as z from 'zod/mini';
import { type Call, type Handler, type Reply, readJson, wholeBody } from './backend';

const Profile = z.object({ msisdn: z.nullish(z.union([z.string(), z.number()])) });

/** The number that the backend knows the bearer of a token by; else the refusal to pass on. */
export async function numberOfCaller(headers: Call['headers'], backend: Handler): Promise<string | Reply> {
  const profile = await backend({
    method: 'POST',
    path: '/user-info',
    // The app's own headers, as the backend may insist on any of them. The answer is read here: it comes uncompressed.
    headers: { ...headers, 'content-type': 'application/json', 'accept-encoding': 'identity' },
    body: Buffer.from('{}'),
  });
  if (!profile) return { status: 502 };
  const known = readJson(Profile, await wholeBody(profile));
  if (profile.status >= 400) return { status: profile.status };
  if (profile.status >= 300 || !known) return { status: 502 };
  return known.msisdn ? String(known.msisdn) : { status: 404 };
}
