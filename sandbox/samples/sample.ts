import type * as z from 'zod/mini';
import type { ItemDataCardCover } from '@/entities/cards';
import type { DestinationModel } from '@/entities/destination';
import type { Price } from '@/entities/price';
import type { Thumbnail } from '@/entities/thumbnail';
import type { Block, Call, Json, Said } from '../kit/kit';
import { picture, type Scene } from './pictures';

export type Say = Call['say'];
export type Card = z.input<typeof ItemDataCardCover>;
export type Destination = z.input<typeof DestinationModel>;

/** A block with realistic content: a screen lists it as it is, or with `data` of its own. */
export interface Sample extends Block {
  record: z.ZodMiniType;
  data: (call: Pick<Call, 'say'>) => Json;
}

/** `sample('org_description', OrgDescriptionEntity)((say) => ({ … }), title)` */
export const sample =
  <Schema extends z.ZodMiniType>(organismName: string, record: Schema) =>
  (data: (say: Say) => z.input<Schema>, sectionTitle?: Said): Sample => ({
    organismName,
    record,
    sectionTitle,
    data: ({ say }) => data(say) as Json,
  });

export const price = (value: string, currency = 'FCFA'): z.input<typeof Price> => ({ currency, value });

/** One of the app's own pictures. */
export const icon = (value: string): z.input<typeof Thumbnail> => ({ type: 'LOCAL', value });

export const photo = (scene: Scene, headline?: string): z.input<typeof Thumbnail> => ({
  type: 'IMAGE',
  value: picture(scene, headline),
});

/** Where a tap leads: a page of the app with the data of a screen. */
export const page = (routeName: string, screenName?: string, more: Destination = {}): Destination => ({
  routeName,
  screenName,
  ...more,
  body: { screenName, ...(more.itemId && { itemId: more.itemId }), ...more.body },
});

/** For destinations that ask for a wallet or a line: this customer has one. */
export const openTo = (accessTo: 'WALLET' | 'LINE'): Destination => ({
  access_mode: { accessTo, enable: 'true' },
});

/** A destination behind the wallet's secret code. */
export const behindCode = (destination: Destination): Destination => ({
  ...destination,
  pin_pad: { accessWallet: 'true', mode: 'READ', isWallet: 'true' },
});

export const call = (phone: string): Destination => ({ destinationType: 'ACTION_CALL', phone });

export const SEE_ALL: Said = { fr: 'Tout voir', en: 'See all', ar: 'عرض الكل' };

export const seeAll = (say: Say, destination: Destination, label = SEE_ALL) => ({
  label: say(label),
  show: 'true' as const,
  destination,
});

/** Where every "See all" of transactions leads: to those of the main account, unless `walletId` names another. */
export const historyPage = (walletId?: unknown): Destination =>
  behindCode(
    page('/TransactionsHistoryPagePath', 'TRANSACTIONS_HISTORY', {
      ...openTo('WALLET'),
      body: {
        requestHistoryTransaction: { path: '/wallet-transactions/history', requestParams: { walletId } },
        requestSearchTransaction: { path: '/wallet-transactions/search' },
      },
    }),
  );

/** Leads to TV, with the token by which the video platform knows the customer. */
export const tvPage = page('/TavikTvPagePath', 'TAVIK_TV', {
  withAuth: 'true',
  action: { path: '/tv-token' },
  body: { authMethodCodename: 'velko-ulvo-jwt' },
});
