import { TapLayer } from '@/design/buttons/tappable';
import { CardPattern } from '@/design/pictures/card-pattern';
import { Icon } from '@/design/pictures/icon';
import { BasicText } from '@/design/text/text';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import type { ActionOrganism } from '@/entities/actions';
import { OrgCardSBalanceWelcome as Entity } from '@/entities/balances';
import type { Price } from '@/entities/price';
import { formatPrice } from '@/l10n/amounts';
import { Greeting } from '@/organisms/shared/greeting';
import { useFoundWallet } from '@/organisms/shared/use-found-wallet';
import { eyeIcon, eyeLabel } from '@/payments/masked-balance/eye-button';
import { MaskedAmount } from '@/payments/masked-balance/masked-amount';
import { readBalance, useMaskedBalance } from '@/payments/masked-balance/use-masked-balance';
import styles from './view.module.css';

/** Greets the customer over what they have on their line and in their wallet. */
export function OrgCardSBalanceWelcome({ json }: OrganismProps) {
  const entity = useOrganism(Entity, json);
  useFoundWallet(!entity?.wallet);
  if (!entity) return null;
  const { text, msisdn, myLine, wallet } = entity;
  return (
    <section className={styles.welcome}>
      <Greeting text={text} msisdn={msisdn} />
      <div className={styles.cards}>
        {myLine && <CardSBalance of="line" {...myLine} />}
        {wallet && <CardSBalance of="wallet" {...wallet} balance={wallet.wallet} />}
      </div>
    </section>
  );
}

const LOOKS = {
  line: { icon: 'atom_primaryicon_speedometer_outlined.svg', answer: 'lineBalance' },
  wallet: { icon: 'atom_primaryicon_brivonmoney_outlined.svg', answer: 'walletBalance' },
};

type Props = { of: 'line' | 'wallet'; label?: string; balance?: Price; action?: ActionOrganism };

const LONG = 8;

function CardSBalance({ of, label = '', balance, action = {} }: Props) {
  const { path, body, destinationModel } = action;
  const { icon, answer } = LOOKS[of];
  const { price, isLoading, toggle } = useMaskedBalance({
    of,
    destination: destinationModel,
    read: (code) => readBalance({ path, body: { ...code, ...body } }, answer),
  });
  const isLong = formatPrice(price?.value).length >= LONG;
  return (
    <div className={`${styles.card} ${styles[of]}`}>
      {of === 'wallet' && <CardPattern name="atom_brivonmoney_xs_pattern.svg" className={styles.pattern} />}
      <Icon name={icon} color="var(--on-primary-fixed-variant)" />
      <BasicText textType="labelSmall" text={label} color="var(--on-primary-fixed-variant)" />
      <span className={styles.balance}>
        <MaskedAmount
          price={price}
          isLoading={isLoading}
          currency={balance?.currency}
          valueType={isLong ? 'labelMediumCustom' : 'titleCustom1'}
          currencyType={isLong ? 'labelSmall' : 'labelSmallCustom'}
        />
        <Icon name={eyeIcon(price !== undefined)} color="var(--primary)" />
      </span>
      <TapLayer label={`${label} : ${eyeLabel(price !== undefined)}`} onTap={toggle} />
    </div>
  );
}
