import { useState } from 'react';
import { track } from '@/core/analytics';
import { isBlank } from '@/core/text';
import { BasicButton } from '@/design/buttons/button';
import { BasicDivider } from '@/design/layout/divider';
import { ContentRow } from '@/design/text/content-text';
import { SafeHtml } from '@/design/text/safe-html';
import { BasicTag } from '@/design/text/tag';
import { BasicText } from '@/design/text/text';
import { S } from '@/l10n/texts';
import styles from './claim-card.module.css';
import type { CardStatus, ItemDetailsLCollapse } from './record';

const LOOKS: Record<CardStatus, { text: () => string; color?: string; textColor?: string }> = {
  PENDING: { text: () => S.label_status_pending, color: '#fc0', textColor: '#000' },
  IN_PROGRESS: { text: () => S.label_in_progress, color: '#fc0', textColor: '#000' },
  RESOLVED: {
    text: () => S.label_treated,
    color: 'var(--success-container)',
    textColor: 'var(--on-success-container)',
  },
  ACCEPTED: { text: () => S.label_status_accepted, color: '#32c832', textColor: '#000' },
  EXPIRED: { text: () => S.label_expired, color: '#cd3c14', textColor: '#fff' },
  '': { text: () => '' },
};

/** A claim: where it stands, and on demand what it says. */
export function ClaimCard({ claim }: { claim: ItemDetailsLCollapse }) {
  const { thumbnail, overLine, title, status = '', subTitle1: date, subTitle2, description } = claim;
  const [isOpen, setOpen] = useState(false);
  const { text, ...colors } = LOOKS[status];
  const hasDescription = !isBlank(description);
  const picture = thumbnail?.type === 'LETTERS' ? { letters: thumbnail.value } : { icon: thumbnail?.value };

  const toggle = () => {
    track(isOpen ? 'Less Details Button Clicked' : 'More Details Button Clicked', {
      organism_title: 'My claims',
      organism_type: 'org_details_l_transaction',
      claim_status: text(),
      claim_date: date,
      claim_id: overLine,
      claim_text: description,
    });
    setOpen(!isOpen);
  };
  return (
    <article className={styles.card}>
      <ContentRow
        {...picture}
        subtitle={overLine}
        title={title}
        verticalMargin="0"
        trailing={status && <BasicTag text={text()} {...colors} />}
      />
      {(!isBlank(date) || hasDescription) && (
        <>
          <BasicDivider height={1} />
          <div className={styles.fold}>
            <BasicText textType="labelMedium" text={date} />
            {hasDescription && (
              <BasicButton
                buttonType="text"
                label={isOpen ? S.label_less_details : S.label_more_details}
                iconModel={{
                  iconPosition: 'right',
                  icon: `atom_primaryicon_${isOpen ? 'minimize' : 'add'}_outlined.svg`,
                }}
                onPressed={toggle}
              />
            )}
          </div>
        </>
      )}
      {isOpen && (
        <div>
          {!isBlank(subTitle2) && (
            <BasicText textType="bodySmall" text={subTitle2} color="var(--on-surface-variant)" />
          )}
          <SafeHtml html={description} />
        </div>
      )}
    </article>
  );
}
