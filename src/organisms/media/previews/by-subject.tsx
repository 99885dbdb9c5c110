import { isBlank } from '@/core/text';
import { BasicText } from '@/design/text/text';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { each } from '@/organisms/shared/each';
import { OrganismSection } from '@/organisms/shared/organism-section';
import styles from './by-subject.module.css';
import { PreviewRow } from './preview-row';
import { OrgPreviewCardEntity } from './record';

/** Pictures by subject. */
export function OrgListPreview({ json }: OrganismProps) {
  const { sectionTitle, items: rows = [] } = useOrganism(OrgPreviewCardEntity, json) ?? {};
  const shown = rows.filter(({ items }) => items?.length);
  if (!shown.length) return null;
  return (
    <OrganismSection sectionTitle={sectionTitle} wide>
      <div className={styles.rows}>
        {each(shown, ({ sectionTitle: title, items = [] }) => (
          <div className={styles.row}>
            {!isBlank(title) && (
              <BasicText textType="titleSmall" text={title} as="h3" className={styles.title} />
            )}
            <PreviewRow title={title} items={items} />
          </div>
        ))}
      </div>
    </OrganismSection>
  );
}
