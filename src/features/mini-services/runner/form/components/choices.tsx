import { type ReactNode, useId } from 'react';
import * as z from 'zod/mini';
import { Switch } from '@/design/inputs/switch';
import { opt, text } from '@/entities/codecs';
import { each } from '@/organisms/shared/each';
import { kind } from '../component';
import { CommonsFormValidation, validateCheckbox, validateChoice } from '../validation';
import { FieldError, Padded, RowPicture } from './parts';
import styles from './rows.module.css';

const Item = z.object({ text, desc: text, img: opt(text) });

type RowProps = { item: z.output<typeof Item>; isSquare?: boolean; children: ReactNode };

const Row = ({ item, isSquare, children }: RowProps) => (
  // biome-ignore lint/a11y/noLabelWithoutControl: its children are the control
  <label className={styles.choice}>
    {item.img !== undefined && <RowPicture url={item.img} isSquare={isSquare} />}
    <span className={styles.texts}>
      <span className={styles.value}>{item.text}</span> <span className={styles.detail}>{item.desc}</span>
    </span>
    {children}
  </label>
);

const Checkbox = z.extend(Item, {
  name: text,
  theme: text,
  initial_value: opt(z.boolean()),
  must_be: opt(z.boolean()),
  error_message: opt(text),
});

export const checkbox = kind(
  Checkbox,
  ({ data, value, error, setValue }) => {
    const isOn = (value ?? data.initial_value) === true;
    const toggle = () => setValue(data.name, !isOn);
    return (
      <Padded>
        <Row item={data} isSquare>
          {data.theme === 'toggle' || data.theme === 'toggle-switch' ? (
            <Switch value={isOn} onChanged={toggle} />
          ) : (
            <input type="checkbox" checked={isOn} onChange={toggle} />
          )}
        </Row>
        <FieldError error={error} />
      </Padded>
    );
  },
  ({ name, initial_value = false }) => ({
    name,
    startValues: { [name]: initial_value },
    validate: validateCheckbox,
  }),
);

const RadioButton = z.extend(CommonsFormValidation, {
  list: z.array(z.extend(Item, { id: opt(text) })),
  initial_value: opt(text),
});

export const radioButton = kind(
  RadioButton,
  function ComponentRadiobutton({ data, value = data.initial_value, error, setValue }) {
    const group = useId();
    return (
      <Padded>
        <div role="radiogroup" className={styles.choices}>
          {each(data.list, (item, place) => (
            <Row item={item}>
              <input
                type="radio"
                name={group}
                checked={value === (item.id ?? place)}
                onChange={() => setValue(data.name, item.id ?? place)}
              />
            </Row>
          ))}
        </div>
        <FieldError error={error} />
      </Padded>
    );
  },
  ({ name, initial_value = null }) => ({
    name,
    startValues: { [name]: initial_value },
    validate: validateChoice,
  }),
);
