import type { ComponentProps } from 'react';
import { isBlank } from '@/core/text';
import { messenger } from '@/design/feedback/messenger';
import { DateInput } from '@/design/inputs/date-input';
import { DropdownInput } from '@/design/inputs/dropdown-input';
import { BasicInput } from '@/design/inputs/input';
import { ReferenceInput } from '@/design/inputs/reference-input';
import { type CustomerSupported, getItemFromList } from '@/entities/customer-record';
import { S } from '@/l10n/texts';
import { type Field, valueIn } from './form-definition';
import { useSignUp } from './use-sign-up';
import {
  DOCUMENT_FIELDS,
  isDay,
  mistakeOf,
  NAMES,
  OPTIONAL_FIELDS,
  PAPER_FIELDS,
  PERSONAL_FIELDS,
} from './validation';

type FieldProps = {
  field: Field;
  /** A function is given the mark of a required field. */
  label: string | ((mark: string) => string);
};

/** The others stay open while the server knows no value for them, whatever the configuration says. */
const CAN_BE_DISABLED: Field[] = ['firstname', 'lastname', 'birthdate'];

/** What the configuration, the server's knowledge and the last verdict make of a field; nothing for a hidden one. */
function useField({ field, label }: FieldProps, isKnown = (value?: string): boolean => !isBlank(value)) {
  const { bloc, form = {}, account, detail, isValid, isValidIdDetails, completeTheForm } = useSignUp();
  const { show, required, disabled } = form[field] ?? {};
  if (!show || !account) return undefined;
  const value = valueIn(detail, field) ?? '';
  const isTold = isKnown(valueIn(account.customerDetail, field));
  // A line customer only confirms what the operator knows: anything else would go nowhere.
  if (bloc.isTelco && !isTold) return undefined;
  const isOther = bloc.bringsOwnDocument && PAPER_FIELDS.includes(field);
  const isLocked = bloc.isTelco || (!bloc.editInfo && isTold && !isOther);
  const hasFailed =
    (isValid === false && PERSONAL_FIELDS.includes(field)) ||
    (isValidIdDetails === false && DOCUMENT_FIELDS.includes(field));

  const isChecked = hasFailed || (NAMES.includes(field) && !isBlank(value));
  let errorText = isChecked ? mistakeOf(field, form, detail, account) : undefined;
  if (hasFailed && field === 'cityOfBirth' && value.length === 1) errorText = S.label_length_birthCity;
  if (completeTheForm && OPTIONAL_FIELDS.includes(field) && isBlank(value))
    errorText ??= S.please_fill_in_this_field;
  return {
    value,
    labelText: typeof label === 'string' ? label : label(required ? '*' : ''),
    errorText,
    enabled: !isLocked && !(disabled && CAN_BE_DISABLED.includes(field)),
    onChanged: (text: string | undefined) => bloc.change(field, text),
  };
}

/** From the field that has the focus to the next that can be filled in; the last one closes the keyboard. */
function focusNextField(): void {
  const current = document.activeElement as HTMLElement | null;
  const controls = [...(current?.closest('[data-step]')?.querySelectorAll<HTMLElement>(FILLABLE) ?? [])];
  if (!current || !controls.includes(current)) return;
  const next = controls[controls.indexOf(current) + 1];
  if (next) next.focus();
  else current.blur();
}

const FILLABLE = ':is(input, select):enabled:not([aria-hidden])';

/** Leads to the first mistake, which may lie far above the button, or in a field that the configuration hides. */
export function showFirstMistake(): void {
  requestAnimationFrame(() => {
    const wrong = document.querySelectorAll<HTMLElement>('[data-step] [aria-invalid="true"]:not([inert] *)');
    wrong[0]?.scrollIntoView({ block: 'center' });
    wrong[0]?.focus({ preventScroll: true });
    messenger.showErrorSnackbar(wrong.length ? S.label_fields_to_complete(wrong.length) : undefined);
  });
}

type Rules = Pick<
  ComponentProps<typeof BasicInput>,
  'maxLength' | 'isCode' | 'capitalizeWords' | 'keyboardType' | 'inputFormatters' | 'autoComplete'
>;

export function TextField({ field, label, ...rules }: FieldProps & Rules) {
  const input = useField({ field, label });
  return input && <BasicInput {...input} {...rules} onSubmitted={focusNextField} />;
}

const FIRST_DATE = new Date(1900, 0, 1);

export function DateField({
  lastDate,
  initialDate = lastDate,
  ...field
}: FieldProps & { lastDate: Date; initialDate?: Date }) {
  const input = useField(field, isDay);
  if (!input) return undefined;
  // Of some customers the operator knows only the year: that is where the calendar opens.
  const year = Number(/^\d{4}/.exec(input.value)?.[0]);
  const dates = { firstDate: FIRST_DATE, lastDate, initialDate: year ? new Date(year, 0, 1) : initialDate };
  const value = isDay(input.value) ? input.value : '';
  return <DateInput {...input} {...dates} value={value} dateFormat="yyyy-MM-dd" hintText="" />;
}

type ListProps = FieldProps & { list: CustomerSupported[] };

/** One of a few entries. */
export function ChoiceField({ list, ...field }: ListProps) {
  const input = useField(field, (known) => getItemFromList(list, known) !== undefined);
  if (!input || !list.length) return null;
  const choose = (id: string) => {
    input.onChanged(id);
    // By key, the next entry is one more press away: only a finger has made its choice.
    if (!document.activeElement?.matches(':focus-visible')) focusNextField();
  };
  return (
    <DropdownInput
      labelText={input.labelText}
      errorText={input.errorText}
      items={list.map(({ id = '', name = '' }) => ({ value: id, label: name }))}
      selectedValue={input.value}
      onChanged={input.enabled ? choose : undefined}
    />
  );
}

export function SearchField({ list, ...field }: ListProps) {
  const input = useField(field);
  if (!input || !list.length) return undefined;
  // A text that isn't in the list stays in the form, which refuses it: dropped, it would pass for a field left empty.
  return (
    <ReferenceInput
      {...input}
      list={list}
      onChanged={(id, typed) => input.onChanged(id ?? (typed || undefined))}
    />
  );
}
