import { useState } from 'react';
import { track } from '@/core/analytics';
import { isBlank } from '@/core/text';
import { Tappable } from '@/design/buttons/tappable';
import { Skeleton } from '@/design/feedback/skeleton';
import { CardPattern } from '@/design/pictures/card-pattern';
import { Icon } from '@/design/pictures/icon';
import { BasicText } from '@/design/text/text';
import type { OrganismProps } from '@/engine/organisms';
import { useBlockData } from '@/engine/use-block-data';
import { Transaction } from '@/entities/balances';
import type { JsonMap } from '@/entities/codecs';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import { Signal } from '@/navigation/signals';
import { tapOn } from '@/organisms/shared/taps';
import { EyeButton } from '@/payments/masked-balance/eye-button';
import { MaskedAmount } from '@/payments/masked-balance/masked-amount';
import { balanceIn } from '@/payments/masked-balance/use-masked-balance';
import { OrgCardSBalanceEntity as Entity } from './record';
import styles from './view.module.css';

/** The balance of a wallet that its page has opened already: the eye only hides it from others. */
export function OrgCardSBalance({ json }: OrganismProps) {
  const [isShown, setShown] = useState(false);
  const { entity, isAsking } = useBlockData(Entity, json, {
    on: Signal.walletChanged,
    asksFirst: () => true,
    request: ({ action }) => action,
    take,
  });
  if (!entity) return null;
  const { title, balance, transaction, showSubAccount, destination, qrCode, isPI } = entity;
  return (
    <section className={styles.section}>
      <div className={styles.card}>
        <Tappable
          className={styles.title}
          onTap={showSubAccount ? tapOn({ destinationModel: destination }) : undefined}
        >
          <BasicText textType="titleSmall" text={title} color="var(--on-primary-fixed)" />
          {showSubAccount && <Icon name="atom_primaryicon_down_filled_white.svg" />}
        </Tappable>
        <div className={styles.balance}>
          <EyeButton isOpen={isShown} color="var(--on-primary-fixed)" onPressed={() => setShown(!isShown)} />
          <MaskedAmount
            price={isShown ? (balance ?? {}) : undefined}
            isLoading={isShown && isAsking && isBlank(balance?.value)}
            currency={balance?.currency}
          />
          <CardPattern
            name={qrCode ? 'atom_brivonmoney_s_pattern.svg' : 'atom_brivonmoney_l_pattern.svg'}
            className={styles.pattern}
          />
        </div>
        {transaction?.show && <LastTransaction {...transaction} isLoading={isAsking} />}
      </div>
      {qrCode && <CodeTile isPI={isPI} />}
    </section>
  );
}

const TRANSACTION_ICON = { type: 'LOCAL', value: 'atom_secondaryicon_transaction_white.svg' } as const;

function take(newer: JsonMap, current: Entity): Partial<Entity> | undefined {
  const last = Transaction.safeParse(newer.transaction).data;
  const { transaction } = current;
  return balanceIn(newer, 'amount')
    .map((balance) => ({
      balance,
      transaction: last ? { ...last, show: true, thumbnail: transaction?.thumbnail } : transaction,
    }))
    .unwrapOr(undefined);
}

function LastTransaction({
  title,
  thumbnail = TRANSACTION_ICON,
  seeAll,
  isLoading,
}: Transaction & { isLoading: boolean }) {
  return (
    <Tappable className={styles.last} onTap={tapOn({ destinationModel: seeAll?.destination })}>
      <Icon name={thumbnail.value ?? ''} size={20} onDark />
      <span className={styles.what}>
        {isLoading ? (
          <Skeleton width="calc(80 * var(--w))" height="calc(8 * var(--h))" />
        ) : (
          <BasicText textType="labelSmall" text={title} color="var(--on-primary-fixed)" />
        )}
      </span>
      {seeAll?.show && (
        <Icon name="atom_primaryicon_right_outlined-1.svg" color="var(--on-primary-fixed)" size={18} />
      )}
    </Tappable>
  );
}

/** Leads to the customer's own payment code. */
function CodeTile({ isPI }: { isPI?: boolean }) {
  const open = () => {
    navigate('/QrCodeDynamicPagePath');
    track('Pay Merchant Button Clicked', {
      organism_title: 'My wallet',
      organism_type: 'org_card_s_balance',
    });
  };
  return (
    <Tappable className={styles.code} onTap={isPI ? undefined : open}>
      <Icon
        name={isPI ? 'org_piillustration.svg' : 'org_qrcodeillustration.svg'}
        size={128}
        alt={isPI ? '' : S.label_my_qr_code}
      />
    </Tappable>
  );
}
