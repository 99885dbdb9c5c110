import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { openDestination } from '@/navigation/destinations';
import { CardStack } from '@/organisms/shared/card-stack';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { EmptyBlock } from '../empty/empty-block';
import { ClaimCard } from './claim-card';
import { OrgDetailsLListCollapseEntity } from './record';

const NOTHING = { type: 'LOCAL', value: 'Searching.json' } as const;

/** The customer's claims. */
export function OrgDetailsLListCollapse({ json }: OrganismProps) {
  const entity = useOrganism(OrgDetailsLListCollapseEntity, json);
  if (!entity) return null;
  const { sectionTitle, destination, items = [], isEmpty, title, message } = entity;
  return (
    <OrganismSection sectionTitle={sectionTitle} onSort={destination && (() => openDestination(destination))}>
      {isEmpty || !items.length ? (
        <EmptyBlock title={title} message={message} thumbnail={NOTHING} />
      ) : (
        <CardStack items={items} isLoose>
          {(claim) => <ClaimCard key={claim.overLine} claim={claim} />}
        </CardStack>
      )}
    </OrganismSection>
  );
}
