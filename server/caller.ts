import * as z from 'zod/mini';
import { type Handler, type Reply, readJson, wholeBody } from './backend';
import type { Configuration } from './configuration';

const Profile = z.object({ msisdn: z.nullish(z.union([z.string(), z.number()])) });

/** The number that the backend knows the bearer of a token by; else the refusal to pass on. */
export async function numberOfCaller(
  authorization: string,
  configuration: Configuration,
  backend: Handler,
): Promise<string | Reply> {
  const profile = await backend({
    method: 'POST',
    path: '/user-info',
    headers: {
      authorization,
      'content-type': 'application/json',
      'x-tenantid': String(configuration.tenantId),
      'x-lang-mobile': String(configuration.lang ?? 'fr'),
      'x-release-version': String(configuration.releaseVersion ?? ''),
    },
    body: Buffer.from('{}'),
  });
  if (!profile) return { status: 502 };
  const known = readJson(Profile, await wholeBody(profile));
  if (profile.status >= 400) return { status: profile.status };
  if (profile.status !== 200 || !known) return { status: 502 };
  return known.msisdn ? String(known.msisdn) : { status: 404 };
}
