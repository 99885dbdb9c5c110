import { useEffect, useRef } from 'react';
import { track } from '@/core/analytics';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { isMap, type JsonMap } from '@/entities/codecs';
import type { DestinationModel } from '@/entities/destination';
import { goBack } from '@/navigation/navigate';
import { CardStack } from '@/organisms/shared/card-stack';
import { DetailCard } from '@/organisms/shared/cards/detail-card';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { openBehindCode } from '@/payments/open-behind-code';
import { OrgRecapEntity, type OrgRecapEntityItem } from './record';

/** What is about to be paid, or was. */
export function OrgRecap({ json }: OrganismProps) {
  const entity = useOrganism(OrgRecapEntity, json);
  useTrackOnce(json.trackModel);
  if (!entity?.items?.length) return null;
  return (
    <OrganismSection sectionTitle={entity.sectionTitle}>
      <CardStack items={entity.items}>{(item) => <Card {...item} />}</CardStack>
    </OrganismSection>
  );
}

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

/** The collector hears once that this recap was seen. */
function useTrackOnce(event: unknown): void {
  const isTracked = useRef(false);
  useEffect(() => {
    if (isTracked.current || !isMap(event) || typeof event.eventName !== 'string') return;
    isTracked.current = true;
    track(event.eventName, isMap(event.properties) ? (event.properties as JsonMap) : undefined);
  }, [event]);
}
