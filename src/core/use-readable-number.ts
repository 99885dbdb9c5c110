import { useEffect, useState } from 'react';
import { readableNumber } from './phone-numbers';

/** A customer's number as people write it, or as `write` does; empty until the numbering plans are there. */
export function useReadableNumber(msisdn: string, write = readableNumber): string {
  const [number, setNumber] = useState('');
  useEffect(() => {
    let isOutdated = false;
    if (msisdn) void write(msisdn).then((written) => isOutdated || setNumber(written));
    return () => {
      isOutdated = true;
    };
  }, [msisdn, write]);
  return number;
}
