import { ExternalSpecificTokenEntity } from '@/entities/external-token';
import { post } from './post';

/**
 * An address that opens a web page once for whoever asks: browsers can't send a token along with a page, and in its
 * address everybody on the way would read it. The server knows which pages may learn who the customer is.
 */
export const getWebAccess = (page: { url: string; specificToken?: string }) =>
  post(ExternalSpecificTokenEntity, '/web-access', page, { guests: true });
