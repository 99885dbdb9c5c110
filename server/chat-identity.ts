import { createHmac } from 'node:crypto';
import { type Handler, jsonReply } from './backend';
import { numberOfCaller } from './caller';
import type { Configuration } from './configuration';

const VALID_SECONDS = 60 * 60;

const encoded = (json: object) => Buffer.from(JSON.stringify(json)).toString('base64url');

/**
 * Tells the chat service who the customer is: a JSON Web Token, signed with the service's secret, for the number that
 * the backend knows the caller by. Guests get none, and chat without a name.
 */
export function chatIdentity(configuration: Configuration, backend: Handler): Handler {
  const { lsasrw_kan_ajj: secret } = configuration;
  return async ({ headers }) => {
    if (!secret || !headers.authorization) return jsonReply({});
    const msisdn = await numberOfCaller(headers, backend);
    if (typeof msisdn !== 'string') return msisdn;
    const exp = Math.floor(Date.now() / 1000) + VALID_SECONDS;
    const content = `${encoded({ alg: 'HS256', typ: 'JWT' })}.${encoded({ msisdn, exp })}`;
    const signature = createHmac('sha256', secret).update(content).digest('base64url');
    return jsonReply({ identity: `${content}.${signature}` });
  };
}
