import type { ReactNode } from 'react';
import { isBlank } from '@/core/text';
import { BasicText, type TextType } from '@/design/text/text';
import type { ItemDataLInformation, ItemSectionCardL } from '@/entities/list-items';
import { each } from '@/organisms/shared/each';
import styles from './sections.module.css';

type Props = {
  sections: ItemDataLInformation[];
  titleType?: TextType;
  /** Lays out the cards of one section. */
  children: (cards: ItemSectionCardL[]) => ReactNode;
};

/** Offers in groups, each under its title. */
export function Sections({ sections, titleType = 'titleSmall', children }: Props) {
  if (!sections.length) return null;
  return (
    <div className={styles.sections}>
      {each(sections, ({ sectionTitle, items = [] }) => (
        <section className={styles.section}>
          {!isBlank(sectionTitle) && (
            <BasicText
              as="h2"
              textType={titleType}
              text={sectionTitle}
              color={titleType === 'titleSmall' ? 'var(--on-surface-variant)' : undefined}
            />
          )}
          {items.length > 0 && children(items)}
        </section>
      ))}
    </div>
  );
}
