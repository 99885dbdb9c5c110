import type { ReactNode } from 'react';
import { isBlank } from '@/core/text';
import type { TagFilter } from '@/entities/section';
import { S } from '@/l10n/texts';
import { BasicButton } from '../buttons/button';
import { BasicIconButton } from '../buttons/icon-button';
import { BasicTag } from '../text/tag';
import { BasicText } from '../text/text';
import styles from './section-header.module.css';

type Texts = {
  title: string | undefined;
  subtitle?: string;
  titleMaxLines?: number;
  subtitleMaxLines?: number;
};

function Header({
  title,
  subtitle,
  titleMaxLines,
  subtitleMaxLines = 1,
  children,
}: Texts & { children: ReactNode }) {
  return (
    <div className={styles.header}>
      <div className={styles.texts}>
        {!isBlank(title) && (
          <BasicText textType="titleCustom1" text={title} maxLines={titleMaxLines} as="h2" />
        )}
        {!isBlank(subtitle) && (
          <BasicText textType="labelMedium" text={subtitle} maxLines={subtitleMaxLines} />
        )}
      </div>
      {children}
    </div>
  );
}

type SeeAllProps = Omit<Texts, 'titleMaxLines'> & {
  /** What stands at the end: a link to the whole list, or a sort button. */
  sectionTitleType?: 'seeAll' | 'iconButton';
  seeAllLabel?: string;
  /** The name of a drawn picture; an arrow without it. */
  seeAllIcon?: string;
  showSeeAll?: boolean;
  onTap?: () => void;
  tags?: TagFilter[];
};

/** The header of a block. */
export function BlockHeader({
  sectionTitleType = 'seeAll',
  seeAllLabel,
  seeAllIcon,
  showSeeAll = true,
  onTap,
  tags = [],
  ...texts
}: SeeAllProps) {
  const hasArrow = isBlank(seeAllIcon);
  return (
    <div className={styles.section}>
      <Header titleMaxLines={3} {...texts}>
        {sectionTitleType === 'seeAll' && showSeeAll && !isBlank(seeAllLabel) && (
          <BasicButton
            buttonType="text"
            buttonColor="secondary"
            label={seeAllLabel}
            className={hasArrow ? styles.arrow : undefined}
            iconModel={{
              iconPosition: 'right',
              icon: hasArrow ? 'atom_primaryicon_right_outlined-1.svg' : seeAllIcon,
            }}
            onPressed={onTap}
          />
        )}
        {sectionTitleType === 'iconButton' && onTap && (
          <BasicIconButton
            icon="atom_primaryicon_sort_outlined.svg"
            label={seeAllLabel ?? S.label_open}
            onPressed={onTap}
          />
        )}
      </Header>
      {tags.length > 0 && (
        <div className={styles.tags}>
          {tags.map(({ label }) => (
            <BasicTag key={label} text={label} color="var(--tertiary)" textColor="var(--on-tertiary)" />
          ))}
        </div>
      )}
    </div>
  );
}

type SectionTitleProps = Texts & {
  actionLabel?: string;
  actionIcon?: string;
  onAction?: () => void;
  trailing?: ReactNode;
};

/** The header of a part of a feature's own page. */
export function SectionHeader({
  titleMaxLines = 2,
  actionLabel,
  actionIcon,
  onAction,
  trailing,
  ...texts
}: SectionTitleProps) {
  return (
    <Header titleMaxLines={titleMaxLines} {...texts}>
      {actionLabel && (
        <BasicButton
          buttonType="text"
          buttonColor="secondary"
          label={actionLabel}
          iconModel={{ iconPosition: 'right', icon: actionIcon }}
          onPressed={onAction}
        />
      )}
      {trailing}
    </Header>
  );
}
