import { Autocomplete } from '@base-ui/react/autocomplete';
import { useId } from 'react';
import styles from './autocomplete-input.module.css';
import { describeError, InputBox, type InputBoxProps, inputClass } from './input-box';

type Props<T> = InputBoxProps & {
  value: string;
  /** An edit, or the text of the suggestion that was chosen. */
  onChanged: (text: string) => void;
  /** What to suggest for the text typed so far. */
  optionsBuilder: (text: string) => T[];
  displayStringForOption: (option: T) => string;
  onSelected?: (option: T) => void;
  hintText?: string;
  enabled?: boolean;
  maxLength?: number;
};

/** A text field that offers suggestions while the customer types. */
export function AutocompleteInput<T>({
  value,
  onChanged,
  optionsBuilder,
  displayStringForOption,
  onSelected,
  labelText,
  errorText,
  hintText = '',
  enabled = true,
  maxLength,
}: Props<T>) {
  const id = useId();
  return (
    <Autocomplete.Root
      mode="none"
      items={optionsBuilder(value)}
      itemToStringValue={displayStringForOption}
      value={value}
      onValueChange={onChanged}
      disabled={!enabled}
    >
      <InputBox {...{ id, labelText, errorText, enabled }} filled={value !== ''}>
        <Autocomplete.Input
          id={id}
          // While suggestions are open, the label is out of a screen reader's sight.
          aria-label={labelText}
          className={inputClass}
          placeholder={hintText}
          maxLength={maxLength}
          autoCapitalize="words"
          // The library would suggest nothing until a keyboard has finished its word, except where it knows Android.
          onCompositionStart={(event) => event.preventBaseUIHandler()}
          {...describeError(id, errorText)}
        />
      </InputBox>
      <Autocomplete.Portal>
        <Autocomplete.Positioner className={styles.positioner} sideOffset={4}>
          <Autocomplete.Popup className={styles.popup}>
            <Autocomplete.List>
              {(option: T) => (
                <Autocomplete.Item
                  key={displayStringForOption(option)}
                  value={option}
                  className={styles.option}
                  onClick={() => onSelected?.(option)}
                >
                  {displayStringForOption(option)}
                </Autocomplete.Item>
              )}
            </Autocomplete.List>
          </Autocomplete.Popup>
        </Autocomplete.Positioner>
      </Autocomplete.Portal>
    </Autocomplete.Root>
  );
}
