import { MovementList } from '@/design/cards/movement-row';
import type { OrganismProps } from '@/engine/organisms';
import { loadsItself, useBlockData } from '@/engine/use-block-data';
import { Signal } from '@/navigation/signals';
import { TransactionRow } from '@/organisms/shared/cards/transaction-row';
import { each } from '@/organisms/shared/each';
import { FailedBlock } from '@/organisms/shared/failed-block';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { LatestTransactions, OrgListCardLHistoryEntity } from './record';
import { OrgListCardLHistoryLoader } from './skeleton';

const PLAN = {
  ...loadsItself(OrgListCardLHistoryEntity, { changes: LatestTransactions }),
  on: Signal.walletChanged,
  money: 'items',
} as const;

/** The customer's latest transactions, renewed when money has moved. */
export function OrgListCardLHistory({ json }: OrganismProps) {
  const { entity, isAsking, hasFailed, ask } = useBlockData(OrgListCardLHistoryEntity, json, PLAN);
  if (isAsking) return <OrgListCardLHistoryLoader sectionTitle={entity?.sectionTitle} />;
  if (hasFailed || !entity) return <FailedBlock sectionTitle={entity?.sectionTitle} onTap={() => ask()} />;

  const { sectionTitle, seeAll, items = [] } = entity;
  return (
    <OrganismSection sectionTitle={sectionTitle} seeAll={seeAll && { ...seeAll, show: true }}>
      {items.length > 0 && (
        <MovementList>
          {each(items, (item) => (
            <TransactionRow {...item} />
          ))}
        </MovementList>
      )}
    </OrganismSection>
  );
}
