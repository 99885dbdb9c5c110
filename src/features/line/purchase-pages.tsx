import { useState } from 'react';
import { verifySelectedNumber } from '@/api/access';
import { isBlank, plainText } from '@/core/text';
import { CommonScaffold } from '@/design/page/page-frame';
import { usePage, usePageController } from '@/engine/server-page';
import { useCheck } from '@/engine/submission';
import { S } from '@/l10n/texts';
import type { PageProps } from '@/navigation/routes';
import { Signal } from '@/navigation/signals';
import { ContactPicker } from '@/templates/contact-picker/contact-picker';
import { FlowShell, useFlow } from '@/templates/flow-shell';
import { BareServerPage } from '@/templates/titled-server-page';
import { ChoiceStep } from './choice-step';
import { OwnScreenStep } from './line-body';
import { PurchaseFlow } from './purchase-flow';

export function ByPassPage({ data }: PageProps<'/ByPassMainPage'>) {
  const [flow] = useState(() => new PurchaseFlow('pass', data));
  return <FlowShell flow={flow} title={isBlank(data.title) ? S.label_buy_passes : plainText(data.title)} />;
}

export function BuyDataPackagePage({ data }: PageProps<'/DataPackageMainPage'>) {
  const [flow] = useState(() => new PurchaseFlow('dataPackage', data));
  return <FlowShell flow={flow} title={S.label_buy_data} titleLines={2} />;
}

/** For the own line, or for another number. */
export function ContactChoicePage() {
  const flow = useFlow(PurchaseFlow);
  return <ChoiceStep params={flow.dataPageParams} onChosen={flow.contactSelected} keepsChoice />;
}

/** Asks for the other number, which must be one of the operator's lines. */
export function SelectContactPage() {
  const flow = useFlow(PurchaseFlow);
  const check = useCheck();
  const verify = (msisdn: string, name: string, refuse: (reason: string) => void) => {
    flow.numberPicked(msisdn);
    void check(
      () => verifySelectedNumber({ msisdn }),
      ({ isBrivonNumber }) => {
        if (!isBrivonNumber) refuse(S.label_number_not_eligible);
        else flow.numberAccepted(msisdn, name);
      },
    );
  };
  return (
    <CommonScaffold hideKeyboardOnTap>
      <ContactPicker onContactSelected={verify} onlyLocalNumbers actionName={flow.actionType} />
    </CommonScaffold>
  );
}

export const PassTypePage = ({ data: { body = {} } }: PageProps<'/PassTypePage'>) => (
  <BareServerPage controller={usePageController({ params: body })} />
);

export const PassByCategory = ({ data }: PageProps<'/PassByCategoryPage'>) => (
  <OwnScreenStep params={data.body} />
);

export const DataTypePage = ({ data: { body = {} } }: PageProps<'/DataPackagePage'>) => (
  <BareServerPage controller={usePage({ params: body }, Signal.dataPackages)} />
);
