import { useState } from 'react';
import { searchable } from '@/core/text';
import { type CustomerSupported, getItemFromList } from '@/entities/customer-record';
import { AutocompleteInput } from './autocomplete-input';
import type { InputBoxProps } from './input-box';

type Props = InputBoxProps & {
  list: CustomerSupported[];
  /** The id of an entry. */
  value: string;
  onChanged: (id: string | undefined) => void;
  hintText?: string;
  enabled?: boolean;
};

const folded = (text = '') => searchable(text.trim());

/** One of many entries, found by typing. A text that is no entry's whole label leaves the field without a value. */
export function ReferenceInput({ list, value, onChanged, ...input }: Props) {
  const [typed, setTyped] = useState<string>();
  return (
    <AutocompleteInput
      {...input}
      value={typed ?? getItemFromList(list, value)?.name ?? value}
      maxLength={45}
      optionsBuilder={(text) =>
        text ? list.filter(({ name }) => name && folded(name).includes(folded(text))) : []
      }
      displayStringForOption={({ name = '' }) => name}
      onChanged={(text) => {
        setTyped(text);
        onChanged(list.find(({ name }) => name && folded(name) === folded(text))?.id);
      }}
    />
  );
}
