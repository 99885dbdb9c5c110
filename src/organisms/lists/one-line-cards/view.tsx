import { trackEvent } from '@/core/track-event';
import { CardDescriptionSingleTitle } from '@/design/cards/card-description-single-title';
import { useDark } from '@/design/foundation/theme';
import { pictureOf } from '@/design/pictures/picture-of';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import type { ItemDataCardCover } from '@/entities/cards';
import type { DestinationModel } from '@/entities/destination';
import { showsEmptyState } from '@/entities/section';
import { afterWallet, openDestination, openQuietly } from '@/navigation/destinations';
import { goBack } from '@/navigation/navigate';
import { OrgCardCover } from '@/organisms/shared/card-list-record';
import { CardStack } from '@/organisms/shared/card-stack';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { EmptyBlock } from '../empty/empty-block';

type Props = OrganismProps & {
  isTitled?: boolean;
  open: (destination: DestinationModel, item: ItemDataCardCover) => void;
};

/** Cards of one line, one under the other. */
function CardList({ json, isTitled, open }: Props) {
  useDark();
  const entity = useOrganism(OrgCardCover, json);
  if (!entity) return null;
  if (showsEmptyState(entity)) return <EmptyBlock {...entity} onPressed={goBack} />;
  const { sectionTitle, items = [] } = entity;
  if (!items.length) return null;
  return (
    <OrganismSection sectionTitle={isTitled ? sectionTitle : undefined}>
      <CardStack items={items}>
        {(item) => {
          const { title, thumbnail, destinationModel } = item;
          return (
            <CardDescriptionSingleTitle
              title={title}
              imageType="imageSquare"
              {...pictureOf(thumbnail)}
              onTap={destinationModel && (() => open(destinationModel, item))}
            />
          );
        }}
      </CardStack>
    </OrganismSection>
  );
}

export const OrgCardDescriptionSingleTitle = (props: OrganismProps) => (
  <CardList {...props} open={(destination, { title }) => openDestination(destination, { title })} />
);

/** What is paid from the wallet opens only to customers who can use theirs; the others learn what is missing. */
function openWithWallet(destination: DestinationModel): void {
  trackEvent(destination.track);
  afterWallet(destination, () => openQuietly(destination));
}

export const OrgListCardDescriptionButton = (props: OrganismProps) => (
  <CardList {...props} isTitled open={openWithWallet} />
);
