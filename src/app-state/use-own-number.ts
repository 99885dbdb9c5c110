import { useEffect, useState } from 'react';
import { session } from '@/api/session';
import { readableNumber } from '@/core/phone-numbers';

/** The customer's number as people write it; empty until the numbering plans are there. */
export function useOwnNumber(): string {
  const [number, setNumber] = useState('');
  useEffect(() => void readableNumber(session.msisdn).then(setNumber), []);
  return number;
}
