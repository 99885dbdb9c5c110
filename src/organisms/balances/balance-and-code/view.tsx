import { useEffect, useEffectEvent, useState } from 'react';
import { grantedAccess, isGuest } from '@/app-state/access';
import { useSession } from '@/app-state/use-session';
import { track } from '@/core/analytics';
import { trackEvent } from '@/core/track-event';
import { BasicButton } from '@/design/buttons/button';
import { TapLayer, Tappable } from '@/design/buttons/tappable';
import { CardPattern } from '@/design/pictures/card-pattern';
import { Icon } from '@/design/pictures/icon';
import { BasicText } from '@/design/text/text';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import type { ActionOrganism } from '@/entities/actions';
import type { Transaction } from '@/entities/balances';
import { S } from '@/l10n/texts';
import { gateMoneyAction, isBlocked, openDestination } from '@/navigation/destinations';
import { useRefresh } from '@/navigation/refresh';
import { Signal } from '@/navigation/signals';
import { Greeting } from '@/organisms/shared/greeting';
import { useFoundWallet } from '@/organisms/shared/use-found-wallet';
import { eyeIcon, eyeLabel } from '@/payments/masked-balance/eye-button';
import { MaskedAmount } from '@/payments/masked-balance/masked-amount';
import { readBalance, useMaskedBalance } from '@/payments/masked-balance/use-masked-balance';
import { openHistory } from '@/payments/open-behind-code';
import { PaymentCodeTile } from '@/payments/payment-code/payment-code-tile';
import { OrgCardSBalanceWelcomeV2Entity as Entity } from './record';
import styles from './view.module.css';

type Part = { entity: Entity };
type CardPart = Part & { isPatterned?: boolean };

/** Goes without the secret code, and a failure isn't told. */
const refreshAmount = ({ path, body }: ActionOrganism) => readBalance({ path, body }, 'amount');

/** The wallet at the top of the home page; whoever has none, or may not use it, is led on. */
export function OrgCardSBalanceWelcomeV2({ json }: OrganismProps) {
  const entity = useOrganism(Entity, json);
  const [hasAccess, setAccess] = useState(false);
  const { accessMode, action, text, msisdn } = entity ?? {};
  const { pinPad = {} } = action?.destinationModel ?? {};
  const isOpen = (accessMode?.enable || hasAccess || grantedAccess.walletAccessGranted) && !isBlocked(pinPad);
  useFoundWallet(!isOpen, () => setAccess(true));
  if (!entity) return null;
  return (
    <section className={styles.section}>
      <Greeting text={text} msisdn={msisdn} />
      {isOpen ? <Card entity={entity} /> : <ClosedCard entity={entity} onAccess={() => setAccess(true)} />}
    </section>
  );
}

/** The same on the wallet's own page, which only its customers see. */
export function OrgCardSBalanceV2({ json }: OrganismProps) {
  const entity = useOrganism(Entity, json);
  const onOpened = useEffectEvent(() => entity?.action && refreshAmount(entity.action));
  useEffect(() => void onOpened(), []);
  if (!entity) return null;
  return (
    <section className={styles.section}>
      <Greeting text={entity.text} msisdn={entity.msisdn} />
      <Card entity={entity} isPatterned />
    </section>
  );
}

function Card({ entity, isPatterned }: CardPart) {
  const { qrCode, generateQrAction, transaction } = entity;
  return (
    <div className={`${styles.card} ${isPatterned ? styles.patterned : ''}`} data-code={qrCode || undefined}>
      {qrCode && <PaymentCodeTile body={generateQrAction?.body} />}
      <div className={styles.account}>
        <Title entity={entity} />
        <Balance entity={entity} isPatterned={isPatterned} />
        {transaction?.show && <LastTransaction {...transaction} />}
      </div>
      {isPatterned && <CardPattern name="atom_brivonmoney_l_pattern.svg" className={styles.pattern} />}
    </div>
  );
}

function Title({ entity: { title, thumbnail, showSubAccount, destination } }: Part) {
  const canOpen = showSubAccount && destination;
  return (
    <Tappable className={styles.title} onTap={canOpen ? () => openDestination(destination) : undefined}>
      {thumbnail?.value && <Icon name={thumbnail.value} onDark />}
      <BasicText textType="titleSmall" text={title} color="var(--on-primary-fixed)" />
      {showSubAccount && <Icon name="atom_primaryicon_down_filled_white.svg" size={18} />}
    </Tappable>
  );
}

const BALANCE_EVENT = { organism_title: 'Org Balance Welcome', organism_type: '' };

function Balance({ entity: { title = '', balance, action }, isPatterned }: CardPart) {
  const { path, body, destinationModel } = action ?? {};
  const { price, isLoading, toggle, readAgain } = useMaskedBalance({
    of: 'wallet',
    destination: destinationModel,
    read: (code) => readBalance({ path, body: { ...code, ...body } }, 'walletBalance', 'amount'),
    refresh: action && (() => refreshAmount(action)),
  });
  // On home, whoever trusts the sum from before a payment pays again.
  useRefresh(isPatterned ? undefined : Signal.done, readAgain);
  return (
    <div className={styles.balance}>
      <Icon name={eyeIcon(price !== undefined)} color="var(--on-primary-fixed)" />
      <MaskedAmount price={price} isLoading={isLoading} currency={balance?.currency} />
      <TapLayer
        label={`${title} : ${eyeLabel(price !== undefined)}`}
        onTap={() => {
          track('My Balances Button Clicked', BALANCE_EVENT);
          toggle();
        }}
      />
    </div>
  );
}

function LastTransaction({ title, seeAll }: Transaction) {
  const { destination } = seeAll ?? {};
  return (
    <Tappable className={styles.last} onTap={destination && (() => openHistory(destination))}>
      <BasicText textType="labelLarge" text={title} color="var(--primary)" />
      <Icon name="atom_primaryicon_right_outlined-1.svg" color="var(--primary)" size={18} />
    </Tappable>
  );
}

/** What the card's place shows to guests, and to who has no wallet or a blocked one. */
function ClosedCard({ entity, onAccess }: Part & { onAccess: () => void }) {
  const guest = useSession(isGuest);
  const destination = entity.action?.destinationModel;
  const customerLabel = destination?.pinPad?.blocked ? S.title_wallet_blocked : S.label_open_bm_account;
  return (
    <div className={`${styles.card} ${styles.closed}`}>
      <Icon name="atom_bmlogo_large.svg" size={{ width: 150, height: 40 }} />
      <BasicButton
        label={guest ? S.label_connect_now : customerLabel}
        onPressed={() => {
          trackEvent(destination?.track);
          gateMoneyAction(destination ?? {}, onAccess);
        }}
      />
    </div>
  );
}
