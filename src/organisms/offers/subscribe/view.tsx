import { BasicButton } from '@/design/buttons/button';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { openDestination } from '@/navigation/destinations';
import { PriceText } from '@/organisms/shared/price-text';
import { OrgSubscribeNowEntity } from './record';
import styles from './view.module.css';

/** Subscribe, buy: a page's call to action with its price. Pages that keep it at their foot place it themselves. */
export function OrgSubscribeNow({ json }: OrganismProps) {
  const entity = useOrganism(OrgSubscribeNowEntity, json);
  if (!entity) return null;
  const { label = '', price, destinationModel } = entity;
  return (
    <div className={styles.subscribe}>
      <BasicButton label={label} onPressed={destinationModel && (() => openDestination(destinationModel))} />
      <PriceText price={price} textType="titleSmall" textAlign="center" />
    </div>
  );
}
