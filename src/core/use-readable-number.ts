import { useEffect, useState } from 'react';
import { readableNumber } from './phone-numbers';

/** A customer's number as people write it; empty until the numbering plans are there. */
export function useReadableNumber(msisdn: string): string {
  const [number, setNumber] = useState('');
  useEffect(() => void (msisdn && readableNumber(msisdn).then(setNumber)), [msisdn]);
  return number;
}
