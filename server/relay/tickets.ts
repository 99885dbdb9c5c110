import { createCipheriv, createDecipheriv, createHash, randomBytes } from 'node:crypto';
import type { Claims } from '../claims';

const SECONDS = 60;
const CIPHER = 'aes-256-gcm';
const ID_SIZE = 12;
const TAG_SIZE = 16;

/** At the end of an address. */
export const TICKET = /[?&]_ticket=([\w-]+)$/;

/**
 * A ticket holds an "Authorization" header for one address, encrypted, so that any gateway with the same secret can
 * redeem it and none has to store it.
 */
export function tickets(claims: Claims, secret?: string) {
  const key = secret ? createHash('sha256').update(secret).digest() : randomBytes(32);

  function open(ticket: Buffer, address: string): { authorization: string; until: number } | undefined {
    try {
      const cipher = createDecipheriv(CIPHER, key, ticket.subarray(0, ID_SIZE), { authTagLength: TAG_SIZE });
      cipher.setAAD(Buffer.from(address)).setAuthTag(ticket.subarray(-TAG_SIZE));
      const content = cipher.update(ticket.subarray(ID_SIZE, -TAG_SIZE));
      return JSON.parse(String(Buffer.concat([content, cipher.final()])));
    } catch {
      return undefined;
    }
  }

  return {
    issue(address: string, authorization: string): string {
      const id = randomBytes(ID_SIZE);
      const cipher = createCipheriv(CIPHER, key, id).setAAD(Buffer.from(address));
      const content = cipher.update(JSON.stringify({ authorization, until: Date.now() + SECONDS * 1000 }));
      return Buffer.concat([id, content, cipher.final(), cipher.getAuthTag()]).toString('base64url');
    },

    /** The header, the first time and within a minute. */
    async redeem(address: string, text: string): Promise<string | undefined> {
      const ticket = Buffer.from(text, 'base64url');
      const content = open(ticket, address);
      if (!content || content.until < Date.now()) return undefined;
      // Twice as long, for gateways whose clocks differ.
      const isFirst = await claims.claim(`ticket:${ticket.toString('hex', 0, ID_SIZE)}`, 2 * SECONDS);
      return isFirst ? content.authorization : undefined;
    },
  };
}
