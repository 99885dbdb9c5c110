import { useState } from 'react';
import { isBlank } from '@/core/text';
import { CardPattern } from '@/design/pictures/card-pattern';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { useBlockData } from '@/engine/use-block-data';
import { Transaction } from '@/entities/balances';
import type { JsonMap } from '@/entities/codecs';
import type { Price } from '@/entities/price';
import { navigate } from '@/navigation/navigate';
import { Signal } from '@/navigation/signals';
import { listBehind, tapOn } from '@/organisms/shared/taps';
import { balanceIn, readBalance, useMaskedBalance } from '@/payments/masked-balance/use-masked-balance';
import { BalanceContent } from './balance-content';
import { OrgCardLBalance as Entity } from './record';
import styles from './view.module.css';

/** The balance of the wallet, hidden until it is asked for, or that of the line, which renews itself. */
export function OrgCardLBalance(props: OrganismProps) {
  return props.screenName === Signal.wallet ? <WalletCard {...props} /> : <LineCard {...props} />;
}

function WalletCard({ json }: OrganismProps) {
  const entity = useOrganism(Entity, json);
  const { path, body, destinationModel } = entity?.action ?? {};
  const balance = useMaskedBalance({
    of: 'wallet',
    destination: destinationModel,
    read: (code) => readBalance({ path, body: { ...body, ...code } }, 'amount'),
  });
  // An amount that came with the page is seen until a newer one has been.
  const [wasRevealed, setRevealed] = useState(false);
  if (balance.price && !wasRevealed) setRevealed(true);
  if (!entity) return null;
  const sent = wasRevealed || isBlank(entity.amount?.value) ? undefined : entity.amount;
  return (
    <Card
      entity={entity}
      price={balance.price ?? sent}
      isRevealed={balance.price !== undefined}
      isLoading={balance.isLoading}
      toggle={destinationModel ? balance.toggle : () => navigate('/AccessModeBottomSheetPagePath', {})}
    />
  );
}

function LineCard({ json, screenName }: OrganismProps) {
  const { entity, isAsking, isInDoubt, ask } = useBlockData(Entity, json, {
    asksFirst: () => screenName === Signal.line,
    request: ({ action }) => (action?.body ? action : undefined),
    take: takeBalance,
    money: 'amount',
  });
  const retry = isInDoubt && !isAsking ? () => ask() : undefined;
  return entity ? <Card entity={entity} price={entity.amount} isLoading={isAsking} retry={retry} /> : null;
}

function takeBalance(newer: JsonMap, current: Entity): Partial<Entity> | undefined {
  const last = Transaction.safeParse(newer.transaction).data;
  const transaction = current.transaction && last ? lastOf(current.transaction, last) : current.transaction;
  return balanceIn(newer, 'amount')
    .map((amount) => ({ amount, transaction }))
    .unwrapOr(undefined);
}

/** Another operation has an amount of its own, or none that is known. The way to the others stays. */
function lastOf(shown: Transaction, { title, price, thumbnail = shown.thumbnail }: Transaction): Transaction {
  return { ...shown, title, thumbnail, price: price ?? (title === shown.title ? shown.price : undefined) };
}

type CardProps = {
  entity: Entity;
  price: Price | undefined;
  isRevealed?: boolean;
  isLoading: boolean;
  toggle?: () => void;
  retry?: () => void;
};

const Card = ({ entity, price, isRevealed, isLoading, toggle, retry }: CardProps) => (
  <section className={styles.section}>
    <div className={styles.card}>
      <CardPattern name="Pattern.svg" className={styles.pattern} />
      <BalanceContent
        title={entity.title}
        subtitle={entity.subTitle}
        price={price}
        currency={entity.amount?.currency}
        isLoading={isLoading}
        isRevealed={isRevealed}
        onToggle={toggle}
        onRetry={retry}
        quickActions={entity.quickActions}
        onQuickAction={(item) => tapOn(item, item.label)?.()}
        transaction={entity.transaction}
        onTransaction={tapOn({ destinationModel: listBehind(entity.transaction?.seeAll?.destination) })}
      />
    </div>
  </section>
);
