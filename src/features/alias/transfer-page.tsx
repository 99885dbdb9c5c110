import { ok } from 'neverthrow';
import { useState } from 'react';
import * as z from 'zod/mini';
import { post } from '@/api/post';
import { plainFormsOf } from '@/core/phone-numbers';
import { soon } from '@/core/soon';
import { isBlank, plainText } from '@/core/text';
import { useCubit, useOwnCubit } from '@/core/use-cubit';
import { BasicButton } from '@/design/buttons/button';
import { BasicInput } from '@/design/inputs/input';
import { SectionHeader } from '@/design/layout/section-header';
import { MainAppBar } from '@/design/page/main-app-bar';
import { CommonAppBarSliver, CommonScaffold } from '@/design/page/page-frame';
import { showFailureDialog, useCheck } from '@/engine/submission';
import { opt, text, vital } from '@/entities/codecs';
import { DestinationModel } from '@/entities/destination';
import { writtenAmount } from '@/entities/price';
import { S } from '@/l10n/texts';
import { openPage } from '@/navigation/destinations';
import type { PageProps } from '@/navigation/routes';
import { AmountField, hintOf } from '@/payments/amount-step/amount-field';
import { AmountPage } from '@/payments/amount-step/amount-page';
import { AmountStep, type Bounds } from '@/payments/amount-step/amount-step';

export const EntityTransferAliasData = z.object({
  /** The next step; its body is the base of the request. */
  destination: vital(DestinationModel),
  range: opt(z.object({ min: writtenAmount, max: writtenAmount, unit: opt(text) })),
});
type Page = z.output<typeof EntityTransferAliasData>;

const boundsOf = ({ range = {} }: Page): Bounds => range;

/** Asks whom the money goes to, and how much. The server's next step pays. */
export default function TransferMoneyPage({ data }: PageProps<'/TransferMoneyPiPagePath'>) {
  const step = useOwnCubit(
    () =>
      new AmountStep({
        read: () => post(EntityTransferAliasData, '/screens/data', data.body ?? {}),
        boundsOf,
      }),
  );
  const amount = useCubit(step, (state) => state.amount);
  const [alias, setAlias] = useState('');
  const [purpose, setPurpose] = useState<string>();
  const check = useCheck();

  const confirm = ({ destination }: Page) => {
    if (isBlank(destination?.routeName)) return showFailureDialog(S.title_transfer_not_sent);
    return check(
      // A number may be an alias. Where that takes the network it stays as it was typed.
      async () => ok((await soon(plainFormsOf(alias).catch(() => [])))?.[0] ?? alias),
      (alias) =>
        openPage({
          routeName: destination?.routeName,
          screenName: destination?.screenName,
          body: {
            ...destination?.body,
            alias,
            amount: Number(amount),
            ...(purpose !== undefined && { purpose }),
          },
        }),
    );
  };
  return (
    <CommonScaffold
      appBar={<MainAppBar bottom={<CommonAppBarSliver title={S.label_money_transfer_wallet} />} />}
    >
      <AmountPage
        step={step}
        buttons={(page, isValid) => (
          <BasicButton
            label={S.label_confirm}
            onPressed={isValid && page.range && !isBlank(alias) ? () => confirm(page) : undefined}
          />
        )}
      >
        {(page) => {
          const bounds = boundsOf(page);
          const unit = plainText(page.range?.unit);
          return (
            <>
              <SectionHeader title={S.label_destinataire} />
              <BasicInput isCode labelText={S.label_alias} value={alias} onChanged={setAlias} />
              <SectionHeader title={S.label_transfert_money} />
              <AmountField
                step={step}
                label={S.label_transfert_money}
                currency={unit}
                messageText={hintOf(bounds, unit)}
              />
              <BasicInput labelText={S.label_motive_transfert} value={purpose ?? ''} onChanged={setPurpose} />
            </>
          );
        }}
      </AmountPage>
    </CommonScaffold>
  );
}
