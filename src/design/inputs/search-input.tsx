import { S } from '@/l10n/texts';
import { BasicIconButton } from '../buttons/icon-button';
import { Icon } from '../pictures/icon';
import { BasicInput } from './input';
import styles from './search-input.module.css';

type Props = {
  value: string;
  onChanged: (text: string) => void;
  hintText: string;
  isSearching?: boolean;
  autofocus?: boolean;
};

/** A field to search with, and a cross that empties it. */
export const SearchInput = ({ isSearching, ...field }: Props) => (
  <div className={styles.search}>
    <BasicInput
      {...field}
      label={field.hintText}
      suffix={
        <span className={styles.end}>
          {field.value ? (
            <BasicIconButton
              icon="atom_primaryicon_close_outlined.svg"
              label={S.label_clear}
              onPressed={() => field.onChanged('')}
            />
          ) : (
            <Icon name="atom_primaryicon_search_outlined.svg" color="var(--on-surface-variant)" />
          )}
        </span>
      }
    />
    {isSearching && <div role="progressbar" aria-label={S.label_loading} className={styles.progress} />}
  </div>
);
