import { formattedPath, isBlank } from '@/core/text';
import { EmptyData } from '@/design/feedback/empty-screen';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import type { DestinationModel } from '@/entities/destination';
import { S } from '@/l10n/texts';
import { openDestination } from '@/navigation/destinations';
import { popTo, popToFlowStart, popToRoot } from '@/navigation/navigate';
import { changeTabIndex } from '@/navigation/router/dashboard-tabs';
import { OrgCardCover } from '@/organisms/shared/card-list-record';

/** Leaves the pages that led here: for one that is open already, or for a new one. */
function leaveFor(destination: DestinationModel): void {
  const { index, popUntilRoot, routeName } = destination;
  if (index !== undefined) changeTabIndex(index);
  if (!popUntilRoot) {
    popToFlowStart();
    // Its title is the button's.
    openDestination(destination, { title: '' });
  } else if (!routeName || !popTo(formattedPath(routeName))) popToRoot();
}

/** A page's own words for having nothing to show. */
export function OrgEmpty({ json }: OrganismProps) {
  const entity = useOrganism(OrgCardCover, json);
  if (!entity) return null;
  const { title, message, thumbnail, destinationModel } = entity;
  return (
    <EmptyData
      title={title}
      message={message}
      illustration={thumbnail?.value}
      buttonTitle={isBlank(destinationModel?.title) ? S.label_continue : destinationModel.title}
      buttonAction={destinationModel && (() => leaveFor(destinationModel))}
    />
  );
}
