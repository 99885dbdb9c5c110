import { publicEndpoint } from '../../kit/kit';
import { contentBanner } from '../../samples/media';

/** The banners of the day, which blocks ask for again when the customer's money has moved. */
publicEndpoint('/organisms/banners', (call) => ({ organisms: { org1: contentBanner.data(call) } }));
