import { isBlank, plainText } from '@/core/text';
import { isNullOrBlank } from '../foundation/blank';
import { ExpandableDescription } from '../text/expandable-description';
import { BasicText } from '../text/text';
import styles from './detail-card-body.module.css';

type Item = { title?: string; subTitle1?: string; subTitle2?: string };
type Props = { title?: string; description?: string; items?: Item[] };

/** What a detail, recap or confirmation card tells under its header. */
export function MolDetailCardBody({ title, description, items = [] }: Props) {
  return (
    <div className={styles.body}>
      {!isBlank(title) && <BasicText textType="bodySmall" text={title} maxLines={1} />}
      {!isBlank(description) && (
        <ExpandableDescription
          description={plainText(description)}
          maxLines={5}
          buttonColor="secondary"
          textColor="var(--secondary)"
        />
      )}
      {items.map((item, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the lines of a card have no other name
        <div key={index}>
          {!isNullOrBlank(item.title) && (
            <BasicText
              textType="bodySmall"
              text={item.title}
              color="var(--on-surface-variant)"
              maxLines={1}
            />
          )}
          <div className={styles.line}>
            <BasicText textType="bodySmall" text={item.subTitle1} maxLines={5} className={styles.first} />
            {!isNullOrBlank(item.subTitle2) && (
              <BasicText
                textType="bodySmall"
                text={item.subTitle2}
                color="var(--on-surface-variant)"
                textAlign="end"
              />
            )}
          </div>
        </div>
      ))}
    </div>
  );
}
