import { createHmac } from 'node:crypto';
import { type Backend, jsonReply, wholeBody } from './backend';
import type { Configuration } from './configuration';

/**
 * The key that opens a customer's push inbox. It is made for the number that the backend knows the caller by,
 * never for one that the caller names.
 */
export function inboxKey(configuration: Configuration, backend: Backend): Backend {
  const { batch_inbox_secret_android: secret = '', batch_live_api_key_android: apiKey = '' } = configuration;

  return async ({ headers }) => {
    if (!headers.authorization) return { status: 401 };
    const profile = await backend({
      method: 'POST',
      path: '/user-info',
      headers: {
        authorization: headers.authorization,
        'content-type': 'application/json',
        'x-tenantid': String(configuration.tenantId),
        'x-lang-mobile': String(configuration.lang ?? 'fr'),
        'x-release-version': String(configuration.releaseVersion ?? ''),
      },
      body: Buffer.from('{}'),
    });
    const text = profile && String(await wholeBody(profile));
    if (profile?.status !== 200 || !text) return { status: profile?.status ?? 502 };
    const { msisdn: user } = JSON.parse(text) as { msisdn?: string };
    if (!user) return { status: 404 };
    const key = createHmac('sha256', secret).update(apiKey + user);
    return jsonReply({ user, key: key.digest('hex') });
  };
}
