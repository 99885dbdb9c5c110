import { BasicText } from '@/design/text';
import { MolContentTextIconL } from '@/design/transaction-card';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import type { ItemTransactionEntity } from '@/entities/list-items';
import { openDestination } from '@/navigation/destinations';
import { OrganismSection } from '../organism-section';
import { OrgDetailsLTransactionListEntity } from './record';
import styles from './view.module.css';

/** Transactions under their days, the newest first. */
export function OrgDetailsLTransactionList({ json }: OrganismProps) {
  const entity = useOrganism(OrgDetailsLTransactionListEntity, json);
  if (!entity?.transactions?.length) return null;
  return (
    <OrganismSection sectionTitle={entity.sectionTitle} seeAll={entity.seeAll}>
      {entity.transactions.map((day, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a day without a date is known by its place
        <Day key={index} {...day} />
      ))}
    </OrganismSection>
  );
}

const Day = ({ date, items = [] }: ItemTransactionEntity) => (
  <div className={styles.day}>
    <BasicText as="h3" textType="titleSmall" text={date} color="var(--on-surface-variant)" maxLines={1} />
    <div className={styles.rows}>
      {items.map((item, index) => (
        <MolContentTextIconL
          // biome-ignore lint/suspicious/noArrayIndexKey: the server gives rows no name
          key={index}
          icon={item.thumbnail?.value}
          title={item.title}
          subtitle={item.subTitle1}
          description={item.subTitle2}
          amount={item.price?.value}
          currency={item.price?.currency}
          priceColor={item.priceColor}
          actions={item.actions}
          findContactName={() => undefined}
          onDestination={openDestination}
        />
      ))}
    </div>
  </div>
);
