import { aboveTapLayer, TapLayer } from '@/design/buttons/tappable';
import { Icon } from '@/design/pictures/icon';
import { BasicText } from '@/design/text/text';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { formatPrice } from '@/l10n/amounts';
import { tapOn } from '@/organisms/shared/taps';
import { eyeIcon, eyeLabel } from '@/payments/masked-balance/eye-button';
import { MaskedAmount } from '@/payments/masked-balance/masked-amount';
import { readBalance, useMaskedBalance } from '@/payments/masked-balance/use-masked-balance';
import { MyLine } from './record';
import styles from './view.module.css';

/** What is left on the line, once the customer asks for it. All else of the card leads to the line's page. */
export function OrgCardMyLineBalance({ json }: OrganismProps) {
  const entity = useOrganism(MyLine, json);
  return entity ? <Card {...entity} /> : null;
}

const LONG = 8;

function Card({ label = '', balance, action, destinationModel }: MyLine) {
  const { price, isLoading, toggle } = useMaskedBalance({
    of: 'line',
    destination: action?.destinationModel,
    read: () => readBalance({ path: action?.path, body: action?.body }, 'lineBalance'),
  });
  const isLong = formatPrice(price?.value).length >= LONG;
  return (
    <section className={styles.section}>
      <div className={styles.card}>
        <Icon name="atom_secondaryicon_call.svg" size={16} color="var(--on-primary-fixed)" />
        <BasicText
          className={styles.label}
          textType="labelMedium"
          text={label}
          color="var(--on-primary-fixed)"
        />
        <TapLayer label={label} onTap={tapOn({ destinationModel })} />
        <div className={`${styles.balance} ${aboveTapLayer}`}>
          <Icon name={eyeIcon(price !== undefined)} color="var(--on-primary-fixed)" />
          <MaskedAmount
            price={price}
            isLoading={isLoading}
            currency={balance?.currency}
            valueType={isLong ? 'headlineSmallCustom1' : 'titleCustom1'}
            currencyType={isLong ? 'labelSmall' : 'labelSmallCustom'}
          />
          <TapLayer label={`${label} : ${eyeLabel(price !== undefined)}`} onTap={toggle} />
        </div>
        {destinationModel && (
          <Icon name="atom_primaryicon_right_outlined-1.svg" color="var(--on-primary-fixed)" />
        )}
      </div>
    </section>
  );
}
