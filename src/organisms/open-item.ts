import type { DestinationModel } from '@/entities/destination';
import { openDestination } from '@/navigation/destinations';

/** What a tap on a card does; nothing for one that leads nowhere. The page that it opens is named after it. */
export const tapOn = ({ destinationModel }: { destinationModel?: DestinationModel }, title = '') =>
  destinationModel && (() => openDestination(destinationModel, { title }));
