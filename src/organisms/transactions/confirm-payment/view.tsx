import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { goBack } from '@/navigation/navigate';
import { ConfirmPanel } from '@/payments/confirm-panel';
import { OrgConfirmPaymentEntity } from '@/payments/confirm-record';

export function OrgConfirmPayment({ json }: OrganismProps) {
  const entity = useOrganism(OrgConfirmPaymentEntity, json);
  return entity && <ConfirmPanel entity={entity} onTwinRefused={goBack} />;
}

/** The same with a way back beside the button that pays. */
export function OrgStickedButtonH({ json }: OrganismProps) {
  const entity = useOrganism(OrgConfirmPaymentEntity, json);
  if (!entity) return null;
  const { destinationModelSecondary, labelButton2 = '' } = entity;
  return (
    <ConfirmPanel
      entity={entity}
      secondButton={destinationModelSecondary && { label: labelButton2, onPressed: goBack }}
      countsCode
    />
  );
}
