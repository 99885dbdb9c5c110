import { useCallback, useState } from 'react';
import { track } from '@/core/analytics';
import { CardDescriptionSingleTitle } from '@/design/cards/card-description-single-title';
import { DefaultLoading } from '@/design/feedback/default-loading';
import { FailedPage } from '@/design/feedback/empty-screen';
import { useLoaded } from '@/engine/use-loaded';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import type { PageProps } from '@/navigation/routes';
import { each } from '@/organisms/shared/each';
import styles from './assistance.module.css';
import { AssistanceFrame } from './assistance-frame';
import { type CustomerServiceEntity, getCustomerServices } from './customer-service';

const KINDS = {
  PUBLIC: { icon: 'atom_primaryicon_public_filled.svg', event: 'Public Button Clicked' },
  BUSINESS: { icon: 'atom_primaryicon_entreprise_outlined.svg', event: 'Entreprise Button Clicked' },
  // The collector knows it with two blanks.
  BRIVON_MONEY: { icon: 'atom_primaryicon_brivonmoney_outlined.svg', event: 'Brivon Money  Button Clicked' },
};

function open(service: CustomerServiceEntity): void {
  const { type } = service;
  navigate(
    type === 'PUBLIC' ? '/DetailCustomerServicePublicPage' : '/DetailCustomerServicePagePath',
    service,
  );
  const properties = { organism_title: 'Customer service', organism_type: 'org_card_description_datapass' };
  if (type) track(KINDS[type].event, properties);
}

export default function CustomerServicePage({ close }: PageProps<'/CustomerServicePagePath'>) {
  const [useCache, setUseCache] = useState(true);
  const { value, failure, retry } = useLoaded(
    useCallback(() => getCustomerServices({ useCache }), [useCache]),
  );
  const askServer = () => {
    setUseCache(false);
    retry();
  };
  return (
    <AssistanceFrame title={S.label_customer_service}>
      {failure ? (
        <FailedPage
          failure={failure}
          buttonAction={askServer}
          buttonSecondaryTitle={S.label_btn_back}
          buttonSecondaryAction={close}
        />
      ) : value ? (
        <div className={styles.cards}>
          {each(value, (service) => (
            <CardDescriptionSingleTitle
              title={service.title}
              icon={KINDS[service.type ?? 'PUBLIC'].icon}
              onTap={() => open(service)}
            />
          ))}
        </div>
      ) : (
        <DefaultLoading />
      )}
    </AssistanceFrame>
  );
}
