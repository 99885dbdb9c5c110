import { useState } from 'react';
import { searchable } from '@/core/typed-text';
import { type CustomerSupported, getItemFromList } from '@/entities/customer-record';
import { S } from '@/l10n/texts';
import { AutocompleteInput } from './autocomplete-input';
import type { InputBoxProps } from './input-box';

type Props = InputBoxProps & {
  list: CustomerSupported[];
  /** The id of an entry. */
  value: string;
  /** `typed` is what stands in the field, which may name no entry. */
  onChanged: (id: string | undefined, typed: string) => void;
  hintText?: string;
  enabled?: boolean;
};

/** "Ivoirien" and "Ivoirienne", "إيفواري" and "إيفوارية" are one nationality. */
const withoutGender = (text: string) => text.replace(/[eه]$/, '').replace(/nn$/, 'n');

/** The entries that hold a text, and the one that it names, which may be written for the other gender. */
export function findEntries(list: CustomerSupported[], text: string) {
  const wanted = searchable(text);
  if (!wanted) return { found: [] };
  const labels = list.map((entry) => ({ entry, label: searchable(entry.name ?? '') }));
  const named =
    labels.find(({ label }) => label === wanted) ??
    labels.find(({ label }) => withoutGender(label) === withoutGender(wanted));
  const found = labels.filter((one) => one === named || one.label.includes(wanted));
  return { found: found.map(({ entry }) => entry), named: named?.entry };
}

/** One of many entries, found by typing. A text that names none of them leaves the field without a value. */
export function ReferenceInput({ list, value, onChanged, errorText, ...input }: Props) {
  const [typed, setTyped] = useState<string>();
  const { found, named } = findEntries(list, typed ?? '');
  const isUnlisted = Boolean(typed?.trim()) && !named;
  return (
    <AutocompleteInput
      {...input}
      errorText={isUnlisted && (errorText || !found.length) ? S.label_choose_from_list : errorText}
      value={typed ?? getItemFromList(list, value)?.name ?? value}
      maxLength={45}
      optionsBuilder={(text) => findEntries(list, text).found}
      displayStringForOption={({ name = '' }) => name}
      onChanged={(text) => {
        setTyped(text);
        onChanged(findEntries(list, text).named?.id, text.trim());
      }}
    />
  );
}
