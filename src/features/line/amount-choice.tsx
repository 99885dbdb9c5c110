import { useState } from 'react';
import { useCubit } from '@/core/use-cubit';
import { BasicButton } from '@/design/buttons/button';
import { messenger } from '@/design/feedback/messenger';
import type { OwnViews } from '@/engine/organism-list';
import type { PageController } from '@/engine/page-controller';
import { DestinationModel } from '@/entities/destination';
import { OrgTopUp, type TopUpAmount } from '@/organisms/transactions/top-up/view';
import styles from './line.module.css';
import { blocksOf, StepBody } from './line-body';

type Props = {
  controller: PageController;
  initialAmount?: string;
  /** The kinds of block that show beside the form. */
  views?: OwnViews;
  buttonLabel: string;
  /** The destination is the form's, with the amount in its body. */
  onConfirm: (destination: DestinationModel, amount: TopUpAmount) => void;
};

/** Asks how much. Amount and destination are this step's own: none is left of an earlier one. */
export function AmountChoice({ controller, initialAmount, views, buttonLabel, onConfirm }: Props) {
  const [typed, setTyped] = useState<TopUpAmount>();
  const form = useCubit(controller, ({ page }) =>
    blocksOf(page).findLast(({ organismName }) => organismName === 'org_topup'),
  );
  const destination = DestinationModel.safeParse(form?.destination).data;
  // The form tells its amount anew when it is back.
  if (!form && typed) setTyped(undefined);

  const change = (amount: TopUpAmount) => {
    // What was said of another amount.
    if (typed && typed.amount !== amount.amount) messenger.hideSnackbar();
    setTyped(amount);
  };
  const confirm =
    destination && typed?.isValid
      ? () => onConfirm({ ...destination, body: { ...destination.body, amount: typed.amount } }, typed)
      : undefined;
  return (
    <StepBody
      controller={controller}
      views={{
        ...views,
        org_topup: (block) => <OrgTopUp {...block} initialAmount={initialAmount} onChanged={change} />,
      }}
      footer={
        <div className={styles.foot}>
          <BasicButton label={buttonLabel} onPressed={confirm} />
        </div>
      }
    />
  );
}
