import { EncryptedStore } from '@/core/encrypted-store';
import { log } from '@/core/log';

/** Receipts, bills and tickets of whoever is signed in. No page can read them back from the phone's downloads. */
export const keptFiles = new EncryptedStore('FILES');

export const forgetFiles = (): Promise<void> => keptFiles.clear().catch((error) => log.error('files', error));
