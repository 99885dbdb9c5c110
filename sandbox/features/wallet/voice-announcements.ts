import { endpoint } from '../../kit/kit';
import { cardContentVocalCarousel as block } from '../../samples/card-carousels';

/** Unlike the other blocks' newer data, this doesn't stand under "organisms". */
endpoint('/organisms/voice-announcements', (call) => ({
  org1: {
    organismName: block.organismName,
    sectionTitle: block.sectionTitle && call.say(block.sectionTitle),
    ...block.data(call),
  },
}));
