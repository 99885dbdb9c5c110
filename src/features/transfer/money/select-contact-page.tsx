import { useEffect } from 'react';
import { refusalOf } from '@/api/error-messages';
import { track } from '@/core/analytics';
import { callingCodeOf } from '@/core/phone-numbers';
import { messenger } from '@/design/feedback/messenger';
import { showFailure, useCheck } from '@/engine/submission';
import { S } from '@/l10n/texts';
import { linkedMsisdnOf } from '@/navigation/links/scanned-text';
import { navigate } from '@/navigation/navigate';
import { pagesOnTop } from '@/navigation/router/router';
import type { PageProps } from '@/navigation/routes';
import { ContactPicker } from '@/templates/contact-picker/contact-picker';
import { useFlow } from '@/templates/flow-shell';
import { checkNumberType } from '../transfer-api';
import { MoneyTransferFlow } from './transfer';

const PATH = '/SelectContactWalletPagePath';
const screenName = 'TRANSFER_MONEY_WALLET';

/** Asks for the recipient, and the server what kind of transfer reaches them. */
export default function SelectContactWalletPage({ close }: PageProps<typeof PATH>) {
  const flow = useFlow(MoneyTransferFlow);
  const ask = useCheck();

  const check = (
    msisdn: string,
    name: string,
    refuse: (reason: string) => void = messenger.showErrorSnackbar,
  ) =>
    ask(
      () => checkNumberType(msisdn),
      async ({ type }) => {
        if (!type) return refuse(S.label_number_not_eligible);
        const isAbroad = type === 'IRT';
        const abroad = isAbroad && { isoCode: await callingCodeOf(msisdn) };
        // The customer hasn't waited.
        if (!pagesOnTop().includes(PATH)) return;
        const body = { screenName, type, otherMsisdn: msisdn, ...abroad };
        const next = isAbroad ? '/SelectCurrencyPagePath' : '/SelectMoneyPagePath';
        navigate(next, { screenName, itemId: msisdn, title: name, body });
        if (flow.transfertMsisdn) close();
      },
      (failure) => {
        const reason = refusalOf(failure);
        if (reason) refuse(reason);
        else showFailure(failure);
      },
    );

  useEffect(() => {
    if (!flow.transfertMsisdn || flow.isNumberChecked) return;
    flow.isNumberChecked = true;
    void linkedMsisdnOf({ phoneNumber: flow.transfertMsisdn }).then((msisdn) => {
      if (msisdn) void check(msisdn, '');
    });
  });

  return (
    <ContactPicker
      initialNumber={flow.transfertMsisdn}
      actionName={flow.actionName}
      onlyLocalNumbers={false}
      maxLengthInputSearchContact={20}
      onContactSelected={(number, name, refuse) => {
        track('Transfer Money Receiver Selected', {
          organism_title: 'Money transfer',
          organism_type: 'org_form_elements',
          receiver_id: number,
        });
        void check(number, name, refuse);
      }}
    />
  );
}
