import { buildWhenOutdated } from '../../scripts/prepare.mjs';

/** Journeys try the sources as they are, also where Playwright is started by hand. */
export default buildWhenOutdated;
