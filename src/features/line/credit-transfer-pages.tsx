import { ok } from 'neverthrow';
import { useState } from 'react';
import { useCubit } from '@/core/use-cubit';
import { DefaultLoading } from '@/design/feedback/default-loading';
import { messenger } from '@/design/feedback/messenger';
import { CommonScaffold } from '@/design/page/page-frame';
import type { OwnViews } from '@/engine/organism-list';
import { usePageController } from '@/engine/server-page';
import { useCheck } from '@/engine/submission';
import type { JsonMap } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';
import { S } from '@/l10n/texts';
import { openDestination } from '@/navigation/destinations';
import type { PageProps } from '@/navigation/routes';
import { OrgContentTextLButton } from '@/organisms/lists/text-row/view';
import type { TopUpAmount } from '@/organisms/transactions/top-up/view';
import { ContactPicker } from '@/templates/contact-picker/contact-picker';
import { FlowShell, useFlow } from '@/templates/flow-shell';
import { AmountChoice } from './amount-choice';
import { verifyTransferEligibility, withFee } from './credit-transfer';
import { blocksOf, StepBody } from './line-body';
import { trackReceiver } from './purchase-flow';

class CreditTransfer {
  constructor(readonly dataPageParams: JsonMap = {}) {}
}

/** Gives a part of the line's credit to another number. */
export function MoneyTransfertPage({ data }: PageProps<'/MoneyTransfertPagePath'>) {
  const [flow] = useState(() => new CreditTransfer(data.body));
  return <FlowShell flow={flow} title={S.label_money_transfer} />;
}

/** None of the server's blocks shows: the first one only says where a number leads. */
export function MoneyTransferSelectContactPage() {
  const controller = usePageController({ params: useFlow(CreditTransfer).dataPageParams });
  const { page, failure } = useCubit(controller, (state) => state);
  if (!page) return failure ? <StepBody controller={controller} /> : <DefaultLoading />;

  const choose = (otherMsisdn: string, username: string) => {
    trackReceiver('Transfer Receiver Selected', 'Transfert de credit', otherMsisdn);
    const destination = DestinationModel.safeParse(blocksOf(page)[0]?.destinationModel).data;
    if (destination)
      openDestination({ ...destination, body: { ...destination.body, otherMsisdn, username } });
  };
  return (
    <CommonScaffold hideKeyboardOnTap>
      <ContactPicker onContactSelected={choose} onlyLocalNumbers />
    </CommonScaffold>
  );
}

const RECEIVER: OwnViews = { org_content_text_l_button: (block) => <OrgContentTextLButton {...block} /> };

export function MoneyTransferAmountChoicePage({ data }: PageProps<'/MoneyTransfertAmountChoicePath'>) {
  const check = useCheck();
  const transfer = (destination: DestinationModel, { amount, fee }: TopUpAmount) =>
    check(
      async () => ok(await verifyTransferEligibility(amount)),
      (isAllowed) => {
        if (!isAllowed) messenger.showSnackbar({ message: S.label_insufficient_balance });
        else openDestination(withFee(destination, fee));
      },
    );
  return (
    <AmountChoice
      controller={usePageController({ params: data.body ?? {} })}
      views={RECEIVER}
      buttonLabel={S.label_money_transfer_btn}
      onConfirm={transfer}
    />
  );
}
