import { type Backend, type Reply, wholeBody } from './backend';
import type { Configuration } from './configuration';

/** The number that the backend knows the bearer of a token by; else the refusal to pass on. */
export async function numberOfCaller(
  authorization: string,
  configuration: Configuration,
  backend: Backend,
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
  const text = profile && String(await wholeBody(profile));
  if (profile?.status !== 200 || !text) return { status: profile?.status ?? 502 };
  const { msisdn } = JSON.parse(text) as { msisdn?: string };
  return msisdn ? String(msisdn) : { status: 404 };
}
