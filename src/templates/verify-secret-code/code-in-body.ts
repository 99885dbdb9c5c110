import { err, ok } from 'neverthrow';
import { post } from '@/api/post';
import { type Outcome, ParseException, RemoteException } from '@/core/failures';
import { log } from '@/core/log';
import { settings } from '@/core/settings';
import type { JsonMap } from '@/entities/codecs';
import { encryptSecretCode } from '../pin-pad/encrypt-code';
import { GenerateKeyboardEntity } from '../pin-pad/keyboard';

const usage = 'TOPUP';

/** A typed code as an action carries it: encrypted under a key that the server names for it, unless that is off. */
export async function codeInBody(code: string): Promise<Outcome<JsonMap>> {
  if (!settings.creditXferEncSecret) return ok({ password: code });
  const keyboard = await post(GenerateKeyboardEntity, '/encode-wallet', {
    hasSpecificEncryption: true,
    usage,
  });
  if (keyboard.isErr()) log.error('Error fetching encryption data: ', keyboard.error);
  const key = keyboard.unwrapOr(undefined)?.specificParams;
  if (!key) return err(new RemoteException('serverUndefined'));
  return encryptSecretCode(code, { publicKey: key.publicKey, usage }).then(
    (secret) => ok({ secret, encryptionKey: key.id }),
    (error) => err(new ParseException(error)),
  );
}
