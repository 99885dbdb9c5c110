import { useState } from 'react';
import { useLateSheet } from '../feedback/use-late-sheet';
import { BasicInput } from './input';
import type { InputBoxProps } from './input-box';

export type DateInputType = 'fullDate' | 'year' | 'month';

type Props = InputBoxProps & {
  /** The date as the field shows it. */
  value: string;
  onChanged: (text: string) => void;
  dateInputType?: DateInputType;
  /** How the field writes a date or a year; months are written "01" to "12". */
  dateFormat?: string;
  /** What the picker opens on while the field is empty. */
  initialDate: Date;
  firstDate: Date;
  lastDate: Date;
  hintText?: string;
  enabled?: boolean;
};

/** A date, a year or a month, chosen from a calendar. */
export function DateInput({
  value,
  onChanged,
  dateInputType = 'fullDate',
  dateFormat = 'dd/MM/yyyy',
  initialDate,
  firstDate,
  lastDate,
  hintText = 'Date',
  labelText,
  errorText,
  enabled = true,
}: Props) {
  const [open, setOpen] = useState(false);
  const DatePicker = useLateSheet(
    open,
    async () => (await import('./date-picker')).DatePicker,
    () => setOpen(false),
  );
  return (
    <>
      <BasicInput
        {...{ value, labelText, errorText, hintText, enabled }}
        label={labelText ? undefined : hintText}
        readOnly
        suffixIconPath="atom_primaryicon_monthcalendar_outlined.svg"
        onTap={() => setOpen(true)}
      />
      {DatePicker && (
        <DatePicker
          {...{ value, dateInputType, dateFormat, initialDate, firstDate, lastDate }}
          title={labelText ?? hintText}
          onClose={() => setOpen(false)}
          onChosen={(text) => {
            setOpen(false);
            onChanged(text);
          }}
        />
      )}
    </>
  );
}
