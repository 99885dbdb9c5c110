import { useEffect, useRef } from 'react';

interface OTPCredential extends Credential {
  code: string;
}

/**
 * Hands over the code of a text message that is made for this app, once the customer agrees: its last line reads
 * "@tavik.example #1234". Waits for one message; a new `request` waits for the next.
 */
export function useTextMessageCode(request: unknown, onCode: (code: string) => void): void {
  const latest = useRef(onCode);
  latest.current = onCode;
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new request starts over
  useEffect(() => {
    if (!('OTPCredential' in globalThis)) return;
    const stop = new AbortController();
    const options = { otp: { transport: ['sms'] }, signal: stop.signal } as CredentialRequestOptions;
    navigator.credentials.get(options).then(
      (credential) => latest.current((credential as OTPCredential).code),
      // Refused, or the page has gone: the code is typed.
      () => {},
    );
    return () => stop.abort();
  }, [request]);
}
