import { useMemo, useState } from 'react';
import { S } from '@/l10n/texts';
import { BottomSheet } from '../feedback/bottom-sheet';
import { countries, findCountries, flagOf } from './countries';
import styles from './country-picker.module.css';
import { BasicInput } from './input';

type Props = { chosen: string; onChosen: (isoCode: string) => void; onClose: () => void };

export function CountryPicker({ chosen, onChosen, onClose }: Props) {
  const all = useMemo(countries, []);
  const [search, setSearch] = useState('');
  const found = findCountries(all, search);
  return (
    <BottomSheet title={S.label_country('')} onClose={onClose} tall>
      <div className={styles.search}>
        <BasicInput
          label={S.label_search}
          hintText={S.label_search}
          value={search}
          onChanged={setSearch}
          suffixIconPath="atom_primaryicon_search_outlined.svg"
        />
      </div>
      <div role="status" className={styles.nothing}>
        {!found.length && S.title_empty_search}
      </div>
      <ul className={styles.list}>
        {found.map(({ isoCode, name, dialCode }) => (
          <li key={isoCode}>
            <button
              type="button"
              className={styles.country}
              aria-current={isoCode === chosen || undefined}
              onClick={() => onChosen(isoCode)}
            >
              <img src={flagOf(isoCode)} alt="" loading="lazy" className={styles.flag} />
              <span className={styles.name}>{name}</span>
              <bdi dir="ltr" className={styles.dialCode}>
                {dialCode}
              </bdi>
            </button>
          </li>
        ))}
      </ul>
    </BottomSheet>
  );
}
