import * as z from 'zod/mini';
import { MyLine as WelcomeLine } from '@/entities/balances';
import { opt } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';

/** The line's half of the welcome card as a card of its own, which leads somewhere. */
export const MyLine = z.extend(WelcomeLine, { destinationModel: opt(DestinationModel) });
export type MyLine = z.output<typeof MyLine>;
