import { useEffect, useState } from 'react';
import { readableNumber } from './phone-numbers';
import { isBlank } from './text';

/** A customer's number as people write it; empty until the numbering plans are there. */
export function useReadableNumber(msisdn: string): string {
  const [number, setNumber] = useState('');
  useEffect(() => {
    let isOutdated = false;
    if (!isBlank(msisdn)) void readableNumber(msisdn).then((written) => isOutdated || setNumber(written));
    return () => {
      isOutdated = true;
    };
  }, [msisdn]);
  return number;
}
