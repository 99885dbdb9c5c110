import { formattedPath, isBlank } from '@/core/text';
import type { DestinationModel } from '@/entities/destination';
import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import { openDestination, openPage } from '@/navigation/destinations';

/** What a tap on a card does; nothing for one that leads nowhere. The page that it opens is named after it. */
export const tapOn = (
  { destinationModel }: { destinationModel?: DestinationModel },
  title = '',
  more?: ArgumentsDataScreen,
) => destinationModel && (() => openDestination(destinationModel, { title, ...more }));

/** The lists behind a balance's "see all" go by their screen's name as their type. */
export const listBehind = (destination: DestinationModel | undefined): DestinationModel | undefined =>
  destination && { ...destination, entityType: destination.screenName };

/** What the button of an empty list does: it shows another tab of the dashboard. */
export const wayToTab = ({ index }: DestinationModel = {}) =>
  index === undefined ? undefined : () => openPage({ routeName: '/DashboardPage', index });

/** What the button beside a list's title opens. A destination that only names a tab is the empty list's way out. */
export const filterOf = (destination: DestinationModel | undefined) =>
  isBlank(destination?.routeName) || formattedPath(destination.routeName) === '/DashboardPage'
    ? undefined
    : () => openDestination(destination);
