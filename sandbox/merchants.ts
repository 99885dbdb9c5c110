import type { Scene } from './samples/pictures';

export interface Merchant {
  code: string;
  name: string;
  /** In whole francs. */
  min: number;
  max: number;
  picture?: Scene;
  /** Takes no payments at present. */
  isClosed?: true;
}

/** The shops of the sandbox, by the codes on their counters. */
const merchants: Merchant[] = [
  { code: '123456', name: 'Maquis Chez Tantie', min: 100, max: 500_000, picture: 'market' },
  { code: '45678', name: 'Pharmacie du Plateau', min: 500, max: 1_000_000 },
  { code: '654321', name: 'Boutique Le Palmier', min: 100, max: 500_000, isClosed: true },
];

export const findMerchant = (code: unknown) => merchants.find((merchant) => merchant.code === code);
