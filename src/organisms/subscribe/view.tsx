import { isNullOrBlank } from '@/design/blank';
import { BasicButton } from '@/design/button';
import { BasicRichText } from '@/design/text';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { openDestination } from '@/navigation/destinations';
import { OrgSubscribeNowEntity } from './record';
import styles from './view.module.css';

/** Subscribe, buy: a page's call to action with its price. Pages that keep it at their foot place it themselves. */
export function OrgSubscribeNow({ json }: OrganismProps) {
  const entity = useOrganism(OrgSubscribeNowEntity, json);
  if (!entity) return null;
  const { label = '', price, destinationModel } = entity;
  return (
    <div className={styles.subscribe}>
      <BasicButton label={label} onPressed={() => destinationModel && openDestination(destinationModel)} />
      {!isNullOrBlank(price?.value) && (
        <BasicRichText
          textType="titleSmall"
          text={price.value}
          secondTextType="labelSmall"
          secondText={price.currency}
          textAlign="center"
        />
      )}
    </div>
  );
}
