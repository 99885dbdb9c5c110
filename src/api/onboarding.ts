import * as z from 'zod/mini';
import { opt, wholeNumber } from '@/entities/codecs';
import { perNumberList } from './per-number-list';

const flags = perNumberList('FLAG_ONBOARDING_KEY', 'key', z.object({ flagValue: opt(wholeNumber) }));

/** 1 once the number has seen the first steps, else 0. */
export const getFlagOnboarding = (msisdn: string): number => flags.entries(msisdn)[0]?.flagValue ?? 0;

export const setFlagOnboarding = (): Promise<boolean> => flags.change(() => [{ flagValue: 1 }]);
