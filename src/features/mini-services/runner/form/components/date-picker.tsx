import { useState } from 'react';
import * as z from 'zod/mini';
import { useLateSheet } from '@/design/feedback/use-late-sheet';
import { BasicInput } from '@/design/inputs/input';
import { opt, text } from '@/entities/codecs';
import { useStep } from '../../step-context';
import { kind } from '../component';
import { boundsOf, readDate } from '../form-dates';
import { CommonsFormValidation, validateDate } from '../validation';
import { Padded } from './parts';

const DateRecord = z.extend(CommonsFormValidation, {
  label: text,
  initial_value: opt(text),
  minimum_date: opt(text),
  maximum_date: opt(text),
});

/** The same day in the phone's own zone, which the calendar counts in. */
const localDay = (date: Date) => new Date(date.getUTCFullYear(), date.getUTCMonth(), date.getUTCDate());

/** It opens on the chosen day, or on the one nearest to today. A start date outside the bounds widens them. */
function calendarOf(data: z.output<typeof DateRecord>, chosen?: Date) {
  const { min, max } = boundsOf(data);
  const start = readDate(data.initial_value);
  const firstDate = min ? localDay(start && start < min ? start : min) : new Date(1900, 0, 1);
  const lastDate = max ? localDay(start && start > max ? start : max) : new Date(2100, 0, 1);
  const nearest = new Date(Math.min(Math.max(Date.now(), +firstDate), +lastDate));
  return { firstDate, lastDate, initialDate: chosen ? localDay(chosen) : nearest };
}

export const datePicker = kind(
  DateRecord,
  function DatePicker({ data, value = data.initial_value, error, setValue, touch }) {
    const { locale } = useStep().T;
    const [isOpen, setOpen] = useState(false);
    const chosen = readDate(value);
    const close = () => {
      setOpen(false);
      touch();
    };
    const Calendar = useLateSheet(
      isOpen,
      async () => (await import('@/design/inputs/date-picker')).DatePicker,
      close,
    );
    return (
      <Padded>
        <BasicInput
          value={
            chosen?.toLocaleDateString(locale, {
              timeZone: 'UTC',
              day: '2-digit',
              month: '2-digit',
              year: 'numeric',
            }) ?? ''
          }
          labelText={data.label}
          errorText={error}
          readOnly
          suffixIconPath="atom_primaryicon_monthcalendar_outlined.svg"
          onTap={() => setOpen(true)}
        />
        {Calendar && (
          <Calendar
            {...calendarOf(data, chosen)}
            title={data.label}
            language={locale}
            value=""
            dateInputType="fullDate"
            dateFormat="yyyy-MM-dd"
            onClose={close}
            onChosen={(day) => {
              setValue(data.name, `${day}T00:00:00.000Z`);
              close();
            }}
          />
        )}
      </Padded>
    );
  },
  ({ name, initial_value }) => ({
    name,
    startValues: { [name]: readDate(initial_value)?.toISOString() ?? null },
    validate: validateDate,
  }),
);
