import { isNullOrBlank } from '@/design/blank';
import { BasicText } from '@/design/text';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { OrganismSection } from '../organism-section';
import { PreviewRow } from '../preview-horizantal/preview-row';
import { OrgPreviewCardEntity } from './record';
import styles from './view.module.css';

/** Pictures by subject. */
export function OrgListPreview({ json }: OrganismProps) {
  const { sectionTitle, items: rows = [] } = useOrganism(OrgPreviewCardEntity, json) ?? {};
  if (!rows.length) return null;
  return (
    <OrganismSection sectionTitle={sectionTitle} wide>
      <div className={styles.rows}>
        {rows.map(({ sectionTitle: title, items = [] }) => (
          <div key={title} className={styles.row}>
            {!isNullOrBlank(title) && (
              <BasicText textType="titleSmall" text={title} maxLines={1} as="h3" className={styles.title} />
            )}
            <PreviewRow title={title} items={items} />
          </div>
        ))}
      </div>
    </OrganismSection>
  );
}
