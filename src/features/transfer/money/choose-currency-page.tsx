import { useCallback, useEffect, useRef, useState } from 'react';
import { DefaultLoading } from '@/design/feedback/default-loading';
import { FailedPage } from '@/design/feedback/empty-screen';
import { SelectCurrencyWidget } from '@/design/inputs/select-currency';
import { useLoaded } from '@/engine/use-loaded';
import { navigate } from '@/navigation/navigate';
import { pagesOnTop } from '@/navigation/router/router';
import type { PageProps } from '@/navigation/routes';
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
    if (!transfer || offered.length !== 1 || isSkipped.current || !pagesOnTop().includes(PATH)) return;
    isSkipped.current = true;
    askForAmount(transfer);
    close();
  });

  if (failure || (transfer && !offered.length)) return <FailedPage failure={failure} buttonAction={retry} />;
  return transfer && offered.length > 1 ? <SelectCurrency transfer={transfer} /> : <DefaultLoading />;
}

function SelectCurrency({ transfer }: { transfer: Transfer }) {
  const { page, body, contactInfo } = transfer;
  const [chosen, setChosen] = useState<{ currency: string; receiver: ReturnType<typeof receiverOf> }>();
  return (
    <SelectCurrencyWidget
      currency={page.currency}
      receiverCurrency={page.receiverCurrency}
      selectedReceiverCurrency={chosen?.receiver.currency}
      onSelected={(currency, theirs) => setChosen({ currency, receiver: receiverOf(contactInfo, theirs) })}
      onNext={chosen && (() => askForAmount({ ...transfer, body: updateBody(body, chosen) }))}
    />
  );
}
