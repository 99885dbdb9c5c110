import { settings } from '@/core/settings';

/** RSA alone, without the rest of the library: 33 kB instead of 81. */
async function loadRsa() {
  const { default: forge } = await import('node-forge/lib/forge');
  await Promise.all([import('node-forge/lib/asn1'), import('node-forge/lib/rsa')]);
  return forge;
}

/** Fetches what encrypting needs, so that nobody waits for it after the last digit. */
export const prepareEncryption = (): void => void loadRsa().catch(() => {});

/**
 * The secret code under the server's RSA key (PKCS #1 v1.5), or under the app's own where the server names none.
 * Top-ups take it as Base64, everything else as hexadecimal digits. Throws for a key that is none.
 */
export async function encryptSecretCode(
  code: string,
  { publicKey, usage }: { publicKey?: string; usage?: string },
): Promise<string> {
  const { asn1, pki, util } = await loadRsa();
  // Servers also write it as a PEM file has it, between two marker lines.
  const der = (publicKey || settings.secretCodePublicKey).replace(/-----[^-]+-----/g, '');
  const key = pki.publicKeyFromAsn1(asn1.fromDer(util.decode64(der)));
  const secret = (key as ReturnType<typeof pki.publicKeyFromPem>).encrypt(code, 'RSAES-PKCS1-V1_5');
  return usage === 'TOPUP' ? util.encode64(secret) : util.bytesToHex(secret);
}
