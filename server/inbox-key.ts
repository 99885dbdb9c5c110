import { createHmac } from 'node:crypto';
import type { Configuration } from './configuration';
import type { Backend } from './gateway';

/**
 * The key that opens a customer's push inbox. It is made for the number that the backend knows the caller by,
 * never for one that the caller names.
 */
export function inboxKey(configuration: Configuration, backend: Backend) {
  const { batch_inbox_secret_android: secret = '', batch_live_api_key_android: apiKey = '' } = configuration;

  return async (request: Request): Promise<Response> => {
    const authorization = request.headers.get('authorization');
    if (!authorization) return new Response(null, { status: 401 });
    const profile = await backend(
      '/user-info',
      new Request('http://gateway/user-info', {
        method: 'POST',
        headers: {
          authorization,
          'content-type': 'application/json',
          'x-tenantId': String(configuration.tenantId),
          'x-lang-mobile': String(configuration.lang ?? 'fr'),
          'x-release-version': String(configuration.releaseVersion ?? ''),
        },
        body: '{}',
      }),
    );
    if (!profile?.ok) return new Response(null, { status: profile?.status ?? 502 });
    const { msisdn: user } = (await profile.json()) as { msisdn?: string };
    if (!user) return new Response(null, { status: 404 });
    return Response.json({
      user,
      key: createHmac('sha256', secret)
        .update(apiKey + user)
        .digest('hex'),
    });
  };
}
