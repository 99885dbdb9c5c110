import { type Block, screen } from '../sandbox/kit/kit';
import { cardMCarousel } from '../sandbox/samples/card-carousels';
import { quickactionsSmall } from '../sandbox/samples/quickactions';
import { detailsLTransactionList } from '../sandbox/samples/transactions';

/** A page of 200 blocks, which only the bench's own sandbox has. */
export const LONG_PAGE = 'LONG_PAGE';

/** The sandbox's pictures stand in its answers; an operator's are files of their own. */
const withPictureFiles = (block: Block): Block => ({
  ...block,
  data: (call) =>
    JSON.parse(JSON.stringify(block.data?.(call)).replaceAll(/data:image[^"\\]*/g, '/icon.svg')),
});

const samples = [quickactionsSmall, cardMCarousel, detailsLTransactionList, cardMCarousel].map(
  withPictureFiles,
);
const blocks = Array.from({ length: 200 / samples.length }, () => samples).flat();
screen(LONG_PAGE, { blocks: Object.fromEntries(blocks.map((block, index) => [`block${index}`, block])) });
