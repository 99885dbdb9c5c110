import type { Site } from './second-origin';
import { webForm } from './web-form';

/** The gateway's own sites on the second origin, by name. */
export const gatewaySites = new Map<string, Site>([['web-form', webForm]]);
