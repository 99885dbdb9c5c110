import { type KeyboardEvent, useEffect, useId, useRef, useState } from 'react';
import * as z from 'zod/mini';
import { searchable } from '@/core/typed-text';
import { hideKeyboard } from '@/design/foundation/keyboard';
import { describeError, InputBox, inputClass } from '@/design/inputs/input-box';
import { useTypedText } from '@/design/inputs/use-typed-text';
import { Icon } from '@/design/pictures/icon';
import { opt, optOr, text } from '@/entities/codecs';
import { each } from '@/organisms/shared/each';
import { useStep } from '../../step-context';
import { type ComponentProps, kind } from '../component';
import { CommonsFormValidation, validateChoice } from '../validation';
import styles from './fields.module.css';
import { focusNextField } from './input';
import { Padded } from './parts';

const Dropdown = z.extend(CommonsFormValidation, {
  list: optOr(z.array(z.object({ id: text, label: optOr(text, '') })), []),
  label: text,
  theme: text,
  searchable: opt(z.boolean()),
  initial_value: opt(text),
});

function SearchableDropdown({
  data,
  value = data.initial_value,
  error,
  setValue,
  touch,
}: ComponentProps<typeof Dropdown>) {
  const { T } = useStep();
  const id = useId();
  const frame = useRef<HTMLDivElement>(null);
  const [search, setSearch] = useState<string>();
  const [highlighted, setHighlighted] = useState(0);
  const isOpen = search !== undefined;
  const options = data.list.filter(({ label }) => searchable(label).includes(searchable(search ?? '')));
  const selected = data.list.find((option) => option.id === value);

  const open = () => {
    setSearch('');
    setHighlighted(selected ? data.list.indexOf(selected) : 0);
  };
  const close = () => {
    if (isOpen) touch();
    setSearch(undefined);
  };
  const choose = (place: number) => {
    const option = options[place];
    if (option) setValue(data.name, option.id);
    close();
  };
  // What is typed behind a chosen option begins a new search.
  const optionInFront = useRef('');
  const typing = useTypedText(
    search ?? selected?.label ?? '',
    (text) => {
      setSearch(text);
      setHighlighted(0);
    },
    (control: HTMLInputElement) => {
      if (!typing.isOpen) optionInFront.current = isOpen ? '' : (selected?.label ?? '');
      return control.value.replace(optionInFront.current, '');
    },
  );
  const onKeyDown = (event: KeyboardEvent<HTMLInputElement>) => {
    const step = { ArrowDown: 1, ArrowUp: -1 }[event.key];
    if (step) event.preventDefault();
    if (!isOpen) {
      if (step || event.key === 'Enter') open();
    } else if (step) {
      setHighlighted((highlighted + step + options.length) % (options.length || 1));
    } else if (event.key === 'Escape') {
      event.stopPropagation();
      close();
    } else if (event.key === 'Enter') {
      choose(highlighted);
      focusNextField(event.currentTarget);
    }
  };

  useEffect(() => {
    if (!isOpen) return;
    const showList = () =>
      frame.current?.querySelector('[role=listbox]')?.scrollIntoView({ block: 'nearest' });
    // Now, and when the phone's keyboard has taken its part of the page a moment later.
    const page = new ResizeObserver(showList);
    page.observe(document.body);
    return () => page.disconnect();
  }, [isOpen]);
  useEffect(() => {
    if (isOpen) document.getElementById(`${id}-${highlighted}`)?.scrollIntoView({ block: 'nearest' });
  }, [isOpen, id, highlighted]);

  return (
    <Padded>
      <div ref={frame} className={styles.dropdown} data-open={isOpen || undefined}>
        {/* A tap beside the list, or a drag of the page, closes it. */}
        {isOpen && (
          <div
            aria-hidden="true"
            className={styles.backdrop}
            onClick={close}
            onTouchMove={close}
            onWheel={close}
          />
        )}
        <InputBox
          id={id}
          labelText={data.label}
          errorText={isOpen ? undefined : error}
          enabled
          filled={selected !== undefined}
          className={styles.choice}
          suffix={<Icon name="atom_primaryicon_down_outlined-1.svg" color="currentColor" />}
        >
          <input
            id={id}
            className={inputClass}
            role="combobox"
            aria-expanded={isOpen}
            aria-controls={`${id}-list`}
            aria-activedescendant={isOpen && options[highlighted] ? `${id}-${highlighted}` : undefined}
            {...describeError(id, error)}
            autoComplete="off"
            readOnly={data.searchable === false}
            {...typing.control}
            placeholder={selected?.label}
            onClick={isOpen ? close : open}
            onBlur={close}
            onKeyDown={onKeyDown}
          />
        </InputBox>
        {isOpen && (
          // The field keeps the focus, and with it the keys.
          <div
            id={`${id}-list`}
            role="listbox"
            aria-label={data.label}
            tabIndex={-1}
            className={styles.options}
            onMouseDown={(event) => event.preventDefault()}
          >
            {each(options, (option, place) => (
              <button
                type="button"
                id={`${id}-${place}`}
                role="option"
                tabIndex={-1}
                aria-selected={option === selected}
                data-highlighted={place === highlighted || undefined}
                onClick={() => {
                  choose(place);
                  hideKeyboard();
                }}
              >
                {option.label}
              </button>
            ))}
            {options.length === 0 && <p>{T.noResult}</p>}
          </div>
        )}
      </div>
    </Padded>
  );
}

export const dropdown = kind(Dropdown, SearchableDropdown, ({ name, initial_value = null }) => ({
  name,
  startValues: { [name]: initial_value },
  validate: validateChoice,
}));
