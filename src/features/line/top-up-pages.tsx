import { useState } from 'react';
import { usePageController } from '@/engine/server-page';
import type { ItemDataCardCover } from '@/entities/cards';
import { argumentsOf } from '@/entities/screen-arguments';
import { S } from '@/l10n/texts';
import { afterWallet, openDestination, openPage } from '@/navigation/destinations';
import { useRefresh } from '@/navigation/refresh';
import type { PageProps } from '@/navigation/routes';
import { FlowShell } from '@/templates/flow-shell';
import { AmountChoice } from './amount-choice';
import { ChoiceStep } from './choice-step';
import { PurchaseFlow } from './purchase-flow';

/** The bar's arrow leaves the whole top-up, the phone's Back one step of it. */
export function TopUpPage({ data, close }: PageProps<'/TopUpMainPage'>) {
  const [flow] = useState(() => new PurchaseFlow('topUp', data));
  return <FlowShell flow={flow} title={S.label_top_up} onArrow={close} />;
}

export function TopUpMethodChoicePage({ data: { body, amountDefault } }: PageProps<'/TopUpTypesPage'>) {
  const choose = ({ destinationModel }: ItemDataCardCover) => {
    if (!destinationModel) return;
    afterWallet(destinationModel, () => openPage({ ...argumentsOf(destinationModel), amountDefault }));
  };
  return <ChoiceStep params={body} onChosen={choose} />;
}

export function TopUpAmountChoicePage({ data }: PageProps<'/AmountChoicePage'>) {
  const controller = usePageController({ params: data.body ?? {} });
  const names = [controller.screenName, data.screenName ?? ''];
  useRefresh(names, ({ refresh }) => refresh && controller.reload({ refresh }));
  return (
    <AmountChoice
      controller={controller}
      initialAmount={data.amountDefault}
      buttonLabel={S.label_top_up_now}
      onConfirm={(destination) => openDestination(destination)}
    />
  );
}
