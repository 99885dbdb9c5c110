import { useCallback, useEffect, useRef, useState } from 'react';
import { DefaultLoading } from '@/design/feedback/default-loading';
import { ScreenEmptyData } from '@/design/feedback/empty-screen';
import { DropdownInput } from '@/design/inputs/dropdown-input';
import { MolSectionTitle } from '@/design/layout/section-header';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import { openPages } from '@/navigation/router/router';
import type { PageProps } from '@/navigation/routes';
import { useLoaded } from '@/templates/use-loaded';
import { asItems, ChoiceStep } from './choice-step';
import { loadTransfer, receiverOf, type Transfer, updateBody } from './transfer';

const PATH = '/SelectCurrencyPagePath';

const askForAmount = (transfer: Transfer) =>
  navigate('/SelectMoneyPagePath', { body: transfer.body, transfer });

/** In which currency a recipient abroad is paid. Where there is only one, the page steps aside. */
export default function ChooseCurrencyPage({ data, close }: PageProps<typeof PATH>) {
  const { value: transfer, failure, retry } = useLoaded(useCallback(() => loadTransfer(data), [data]));
  const offered = transfer?.page.receiverCurrency ?? [];

  const isSkipped = useRef(false);
  useEffect(() => {
    if (!transfer || offered.length !== 1 || isSkipped.current || !openPages().includes(PATH)) return;
    isSkipped.current = true;
    askForAmount(transfer);
    close();
  });

  if (failure || (transfer && !offered.length))
    return <ScreenEmptyData.withMessage failure={failure} buttonAction={retry} />;
  return transfer && offered.length > 1 ? <SelectCurrency transfer={transfer} /> : <DefaultLoading />;
}

function SelectCurrency({ transfer }: { transfer: Transfer }) {
  const { currency: own = [], receiverCurrency: offered = [] } = transfer.page;
  const [currency = ''] = own;
  const [chosen, setChosen] = useState('');
  const next = () => {
    const receiver = receiverOf(transfer.contactInfo, chosen);
    askForAmount({ ...transfer, body: updateBody(transfer.body, { currency, receiver }) });
  };
  return (
    <ChoiceStep onNext={chosen ? next : undefined}>
      <MolSectionTitle
        title={S.label_choose_currency}
        subtitle={S.label_choose_in_which_currency}
        subtitleMaxLines={2}
      />
      <DropdownInput
        labelText={S.label_my_currency}
        items={asItems(own)}
        selectedValue={currency}
        selectable={false}
      />
      <DropdownInput
        labelText={S.label_receiver_currency}
        items={asItems(offered)}
        selectedValue={chosen}
        onChanged={setChosen}
      />
    </ChoiceStep>
  );
}
