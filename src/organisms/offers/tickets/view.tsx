import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { showsEmptyState } from '@/entities/section';
import { goBack } from '@/navigation/navigate';
import { EmptyBlock } from '@/organisms/lists/empty/empty-block';
import { CardStack } from '@/organisms/shared/card-stack';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { OrgListTicketEntity } from './record';
import { CardTicket } from './ticket-card';

/** The tickets that the customer has bought. */
export function OrgListTickets({ json }: OrganismProps) {
  const entity = useOrganism(OrgListTicketEntity, json);
  if (!entity) return null;
  if (showsEmptyState(entity)) return <EmptyBlock {...entity} onPressed={goBack} />;
  const { items = [] } = entity;
  if (!items.length) return null;
  return (
    <OrganismSection>
      <CardStack items={items} isLoose>
        {(ticket) => <CardTicket {...ticket} />}
      </CardStack>
    </OrganismSection>
  );
}
