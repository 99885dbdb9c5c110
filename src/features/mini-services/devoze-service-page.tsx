import { useState } from 'react';
import { session } from '@/api/session';
import { isBlank } from '@/core/text';
import { language } from '@/l10n/texts';
import type { PageProps } from '@/navigation/routes';
import { hostOf } from './app-host';
import { OpenService } from './runner/open-service';
import { openingOf } from './service-descriptor';
import { ServiceNotAvailable } from './service-not-available';

export default function DevozeServicePage({ data, close }: PageProps<'/OpenServiceVuruzPage'>) {
  const [host] = useState(() => {
    const opening = openingOf(data, language());
    const isKnown = !isBlank(session.token) && (typeof data !== 'string' || !isBlank(session.msisdn));
    return opening && isKnown ? hostOf(opening, close) : undefined;
  });
  return host ? <OpenService host={host} /> : <ServiceNotAvailable onBack={close} />;
}
