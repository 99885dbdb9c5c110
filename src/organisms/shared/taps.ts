import type { DestinationModel } from '@/entities/destination';
import { openDestination, openPage } from '@/navigation/destinations';

/** What a tap on a card does; nothing for one that leads nowhere. The page that it opens is named after it. */
export const tapOn = ({ destinationModel }: { destinationModel?: DestinationModel }, title = '') =>
  destinationModel && (() => openDestination(destinationModel, { title }));

/** What the button of an empty list does: it shows another tab of the dashboard. */
export const wayToTab = ({ index }: DestinationModel = {}) =>
  index === undefined ? undefined : () => openPage({ routeName: '/DashboardPage', index });
