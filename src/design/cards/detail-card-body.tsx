import { isBlank, plainText } from '@/core/text';
import { ExpandableDescription } from '../text/expandable-description';
import { BasicText } from '../text/text';
import styles from './detail-card-body.module.css';

type Item = { title?: string; subTitle1?: string; subTitle2?: string };
type Props = { title?: string; description?: string; items?: Item[] };

/** What a detail, recap or confirmation card tells under its header. */
export function DetailCardBody({ title, description, items = [] }: Props) {
  return (
    <div className={styles.body}>
      {!isBlank(title) && <BasicText textType="bodySmall" text={title} />}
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
        <Line key={index} {...item} />
      ))}
    </div>
  );
}

/** A label and its value, at the end of the line: sums stand under each other, and can be added up. */
function Line({ title, subTitle1, subTitle2 }: Item) {
  const texts = [title, subTitle1, subTitle2].filter((text) => !isBlank(text));
  const value = texts.length > 1 ? texts.pop() : undefined;
  const [label, note] = texts;
  return (
    <div className={styles.line}>
      <div>
        <BasicText
          textType="bodyMedium"
          text={label}
          color={value && 'var(--on-surface-variant)'}
          maxLines={5}
        />
        {note && <BasicText textType="bodySmall" text={note} maxLines={5} />}
      </div>
      {value && <BasicText textType="bodyMedium" text={value} className={styles.value} />}
    </div>
  );
}
