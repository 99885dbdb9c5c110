import type { ComponentType } from 'react';
import { useContactNames } from '@/app-state/contacts';
import { trackEvent } from '@/core/track-event';
import { MovementList, MovementRow } from '@/design/cards/movement-row';
import { MolContentTextIconL } from '@/design/cards/transaction-card';
import { isNullOrBlank } from '@/design/foundation/blank';
import { BasicTag } from '@/design/text/tag';
import { BasicText } from '@/design/text/text';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import type { DestinationModel } from '@/entities/destination';
import type { ItemMyTransaction } from '@/entities/list-items';
import { showsEmptyState } from '@/entities/section';
import { openDestination } from '@/navigation/destinations';
import { OrgEmptyPage } from '@/organisms/lists/empty/empty-page';
import { each } from '@/organisms/shared/each';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { wayToTab } from '@/organisms/shared/taps';
import { openHistory } from '@/payments/open-behind-code';
import { OrgDetailsLTransactionListEntity } from './record';
import styles from './view.module.css';

type RowsOf = ComponentType<{ items: ItemMyTransaction[] }>;

/** Transactions under their days, the newest first. */
export const OrgDetailsLTransactionList = (props: OrganismProps) => <Days {...props} Rows={Transactions} />;

/** The same of what the customer has earned. */
export const OrgDetailsLEarningList = (props: OrganismProps) => <Days {...props} Rows={Earnings} />;

/** The server gives this kind nothing to show: it is an empty card. */
export const OrgDetailsLTransaction = () => (
  <OrganismSection>
    <MovementList>
      <MovementRow amount="-" />
    </MovementList>
  </OrganismSection>
);

function openWalletHistory(destination: DestinationModel): void {
  trackEvent(destination.track);
  openHistory(destination);
}

function Days({ json, Rows }: OrganismProps & { Rows: RowsOf }) {
  const entity = useOrganism(OrgDetailsLTransactionListEntity, json);
  if (!entity) return null;
  const { sectionTitle, seeAll, destination, transactions = [], isFiltered } = entity;
  const onSort = destination && (() => openDestination(destination));
  if (showsEmptyState(entity)) {
    const empty = <OrgEmptyPage {...entity} onPressed={wayToTab(destination)} />;
    if (!isFiltered) return empty;
    return (
      <OrganismSection sectionTitle={sectionTitle} onSort={onSort}>
        {empty}
      </OrganismSection>
    );
  }
  if (!transactions.length) return null;
  // Here a label alone is enough for the link.
  return (
    <OrganismSection
      sectionTitle={sectionTitle}
      seeAll={seeAll && { ...seeAll, show: true }}
      onSeeAll={seeAll?.destination?.pinPad?.isWallet ? openWalletHistory : undefined}
      onSort={seeAll ? undefined : onSort}
    >
      {each(transactions, ({ date, items = [] }) => (
        <div className={styles.day}>
          {!isNullOrBlank(date) && (
            <BasicText
              as="h3"
              textType="titleSmall"
              text={date}
              color="var(--on-surface-variant)"
              maxLines={1}
            />
          )}
          <Rows items={items} />
        </div>
      ))}
    </OrganismSection>
  );
}

function Transactions({ items }: { items: ItemMyTransaction[] }) {
  const findContactName = useContactNames();
  return (
    <div>
      {each(items, (item) => (
        <MolContentTextIconL
          // Another transaction in its place starts folded.
          key={JSON.stringify(item)}
          icon={item.thumbnail?.value}
          title={item.title}
          subtitle={item.subTitle1}
          description={item.subTitle2}
          amount={item.price?.value}
          currency={item.price?.currency}
          priceColor={item.priceColor}
          actions={item.actions}
          findContactName={findContactName}
          onDestination={openDestination}
        />
      ))}
    </div>
  );
}

const Earnings = ({ items }: { items: ItemMyTransaction[] }) => (
  <MovementList>
    {each(items, ({ thumbnail, subTitle, title, subTitle2, price, subTitle1 }) => (
      <MovementRow
        icon={thumbnail?.value}
        name={title}
        kind={[subTitle, subTitle1].filter((text) => !isNullOrBlank(text)).join(' · ')}
        amount={price?.value}
        currency={price?.currency}
        note={!isNullOrBlank(subTitle2) && <BasicTag text={subTitle2} color="#efe4ff" textColor="#444748" />}
      />
    ))}
  </MovementList>
);
