import { isBlank, plainText } from '@/core/text';
import { Icon } from '@/design/pictures/icon';
import { SafeHtml } from '@/design/text/safe-html';
import { BasicText } from '@/design/text/text';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { OrganismSection } from '@/organisms/shared/organism-section';
import styles from './labelled.module.css';
import { OrgDescriptionWithLabelEntity } from './record';

/** A whole text, and a word on it below. */
export function OrgDescriptionWithLabel({ json }: OrganismProps) {
  const { description, button } = useOrganism(OrgDescriptionWithLabelEntity, json) ?? {};
  if (isBlank(description)) return null;
  const icon = button?.thumbnail?.value;
  return (
    <OrganismSection>
      <div className={styles.text}>
        <SafeHtml html={plainText(description)} />
      </div>
      <div className={styles.label}>
        {!isBlank(icon) && <Icon name={icon} color="var(--primary)" />}
        <BasicText textType="labelLarge" text={button?.label} color="var(--primary-text)" />
      </div>
    </OrganismSection>
  );
}
