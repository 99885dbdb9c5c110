import { useReadableNumber } from '@/core/use-readable-number';
import { S } from '@/l10n/texts';
import { BasicIconButton } from '../buttons/icon-button';
import { ContentRow } from '../text/content-text';
import styles from './contact-card.module.css';

type Props = {
  name: string;
  number: string;
  letters: string;
  /** "error" for someone who was refused. */
  tag?: 'error' | 'defaultCard';
  onRemove: () => void;
};

/** Someone who was chosen, with the button that takes them off the list. */
export function ContactCard({ name, number, letters, tag, onRemove }: Props) {
  const written = useReadableNumber(number) || number;
  return (
    <div className={`${styles.card} ${tag === 'error' ? styles.error : ''}`}>
      <ContentRow
        subtitle={name}
        title={written}
        letters={letters}
        trailing={
          <BasicIconButton
            icon="atom_primaryicon_close_filled.svg"
            label={`${S.label_remove} ${name || written}`}
            color="var(--primary)"
            onPressed={onRemove}
          />
        }
      />
    </div>
  );
}
