import * as z from 'zod/mini';
import { opt, text, wholeNumber } from '@/entities/codecs';
import { perNumberList } from './per-number-list';

const NumberActionData = z.object({ actionName: opt(text), numberAction: opt(wholeNumber) });

const counters = perNumberList(
  'LIST_ACTION_NUMBER_KEY',
  'key',
  z.object({ numberAction: opt(z.array(NumberActionData)) }),
);

const own = () => counters.entries()[0]?.numberAction ?? [];

/** How often the customer has done something, as its caller counts it. */
export const getActionNumber = (actionName: string): number =>
  own().find((counter) => counter.actionName === actionName)?.numberAction ?? 0;

export const setActionNumber = (actionName: string, numberAction: number): Promise<boolean> =>
  counters.change(() => [
    {
      numberAction: [
        ...own().filter((counter) => counter.actionName !== actionName),
        { actionName, numberAction },
      ],
    },
  ]);
