import { log } from '@/core/log';

/** Some browsers have no list of applications to share with. */
export const canShare = () => 'share' in navigator;

/** Offers a text to other applications. Only a tap may call it. */
export const shareText = (text: string, subject: string): Promise<void> =>
  // Rejected when the customer thinks better of it.
  navigator.share({ text, title: subject }).catch((error) => log.debug('shareText', error));
