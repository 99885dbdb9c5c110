import { BlockHeader } from '@/design/layout/section-header';
import type { ItemMyConsumption } from '@/entities/list-items';
import { S } from '@/l10n/texts';
import { each } from '@/organisms/shared/each';
import { TwoColumns } from '@/organisms/shared/two-columns';
import { CardConsumption } from './consumption-card';
import styles from './data-balance-choice.module.css';

type Props = { items: ItemMyConsumption[]; onChosen: (index: number) => void };

/** From which of their data balances a customer gives some away. */
export const DataBalanceChoice = ({ items, onChosen }: Props) => (
  <div className={styles.choice}>
    <BlockHeader
      title={S.label_choose_data_balance}
      subtitle={S.label_select_consumption}
      subtitleMaxLines={2}
    />
    <TwoColumns itemHeight="var(--org-my-consumption-height)">
      {each(items, ({ title, subTitle1, price }, index) => (
        <CardConsumption
          consumptionType="DATA"
          title={title}
          subTitle={subTitle1}
          price={price}
          onTap={() => onChosen(index)}
        />
      ))}
    </TwoColumns>
  </div>
);
