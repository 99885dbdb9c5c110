import { Grid } from '@/design/grid';
import { WidgetSeeAll } from '@/design/section-header';
import type { ItemMyConsumption } from '@/entities/list-items';
import { S } from '@/l10n/texts';
import { CardConsumption } from './consumption-card';
import styles from './data-balance-choice.module.css';

type Props = { items: ItemMyConsumption[]; onChosen: (index: number) => void };

/** From which of their data balances a customer gives some away. */
export const CardConsumptionContainer = ({ items, onChosen }: Props) => (
  <div className={styles.choice}>
    <WidgetSeeAll
      title={S.label_choose_data_balance}
      subtitle={S.label_select_consumption}
      subtitleMaxLines={2}
    />
    <Grid
      columns={2}
      itemHeight="var(--org-my-consumption-height)"
      rowGap="calc(16 * var(--h))"
      columnGap="calc(16 * var(--w))"
    >
      {items.map(({ title, subTitle1, price }, index) => (
        <CardConsumption
          // biome-ignore lint/suspicious/noArrayIndexKey: a balance is its place
          key={index}
          consumptionType="DATA"
          title={title}
          subTitle={subTitle1}
          price={price}
          onTap={() => onChosen(index)}
        />
      ))}
    </Grid>
  </div>
);
