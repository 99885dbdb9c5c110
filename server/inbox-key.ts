import { createHmac } from 'node:crypto';
import { type Backend, jsonReply } from './backend';
import { numberOfCaller } from './caller';
import type { Configuration } from './configuration';

/**
 * The key that opens a customer's push inbox. It is made for the number that the backend knows the caller by,
 * never for one that the caller names.
 */
export function inboxKey(configuration: Configuration, backend: Backend): Backend {
  const { batch_inbox_secret_android: secret = '', batch_live_api_key_android: apiKey = '' } = configuration;

  return async ({ headers }) => {
    if (!headers.authorization) return { status: 401 };
    const user = await numberOfCaller(headers.authorization, configuration, backend);
    if (typeof user !== 'string') return user;
    const key = createHmac('sha256', secret).update(apiKey + user);
    return jsonReply({ user, key: key.digest('hex') });
  };
}
