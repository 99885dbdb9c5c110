import { useState } from 'react';
import type { JsonMap } from '@/entities/codecs';
import { S } from '@/l10n/texts';
import type { PageProps } from '@/navigation/routes';
import { FlowShell, useFlow } from '@/templates/flow-shell';
import { OwnScreenStep } from './line-body';

class Sos {
  constructor(readonly dataPageParams?: JsonMap) {}
}

/** Lends credit or data to a line that has run out. */
export function SosPage({ data }: PageProps<'/SosPagePath'>) {
  const [flow] = useState(() => new Sos(data.body));
  return <FlowShell flow={flow} title={S.label_buy_sos} />;
}

export const SOSCategory = () => <OwnScreenStep params={useFlow(Sos).dataPageParams} />;

export const CreditSOSPage = ({ data }: PageProps<'/CreditSosPagePath'>) => (
  <OwnScreenStep params={data.body} />
);
