import { isBlank } from '@/core/text';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { type DestinationModel, Track } from '@/entities/destination';
import { goBack } from '@/navigation/navigate';
import { CardStack } from '@/organisms/shared/card-stack';
import { DetailCard } from '@/organisms/shared/cards/detail-card';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { useTrackOnce } from '@/organisms/shared/use-track-once';
import { useNameOfPayment } from '@/payments/confirmations';
import { openBehindCode } from '@/payments/open-behind-code';
import { OrgRecapEntity, type OrgRecapEntityItem } from './record';

/** What is about to be paid, or was. */
export function OrgRecap({ json }: OrganismProps) {
  const entity = useOrganism(OrgRecapEntity, json);
  useTrackOnce(Track.safeParse(json.trackModel).data);
  useNameOfPayment(nameOf(entity?.items?.[0]));
  if (!entity?.items?.length) return null;
  return (
    <OrganismSection sectionTitle={entity.sectionTitle}>
      <CardStack items={entity.items}>{(item) => <Card {...item} />}</CardStack>
    </OrganismSection>
  );
}

/** "Awa Koné, 07 07 07 07 07, 5 050 FCFA" */
const nameOf = ({ title, subTitle, footer }: OrgRecapEntityItem = {}) =>
  [title, subTitle, footer?.price && `${footer.price.value} ${footer.price.currency ?? ''}`]
    .filter((text) => !isBlank(text))
    .join(', ');

function Card({ button, ...item }: OrgRecapEntityItem) {
  const { label = '', destinationModel: destination } = button ?? {};
  return (
    <DetailCard
      {...item}
      button={button && { label, onPressed: destination && (() => follow(destination)) }}
    />
  );
}

function follow(destination: DestinationModel): void {
  if (destination.popUntilRoot) goBack();
  else openBehindCode(destination, (body, secretCode) => ({ ...secretCode, ...body }));
}
