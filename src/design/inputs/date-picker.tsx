import { format, isValid, type Locale, parse } from 'date-fns';
import { useEffect, useRef, useState } from 'react';
import { DayPicker } from 'react-day-picker';
import { enUS } from 'react-day-picker/locale/en-US';
import { twoDigits } from '@/core/dates';
import { language as appLanguage, type Language } from '@/l10n/texts';
import { BottomSheet } from '../feedback/bottom-sheet';
import type { DateInputType } from './date-input';
import styles from './date-picker.module.css';

const locales: Record<Language, () => Promise<Locale>> = {
  en: async () => enUS,
  fr: async () => (await import('react-day-picker/locale/fr')).fr,
  ar: async () => (await import('react-day-picker/locale/ar')).ar,
};

type Props = {
  title: string;
  /** The field's text, which the picker opens on. */
  value: string;
  dateInputType: DateInputType;
  dateFormat: string;
  initialDate: Date;
  firstDate: Date;
  lastDate: Date;
  /** Where it isn't the app's. */
  language?: Language;
  onChosen: (text: string) => void;
  onClose: () => void;
};

export function DatePicker({
  title,
  value,
  dateInputType,
  dateFormat,
  initialDate,
  firstDate,
  lastDate,
  language = appLanguage(),
  onChosen,
  onClose,
}: Props) {
  const [locale, setLocale] = useState<Locale>();
  useEffect(() => {
    // English words are better than no calendar.
    locales[language]().then(setLocale, () => setLocale(enUS));
  }, [language]);
  if (!locale) return null;

  const written = parse(value, dateFormat, initialDate, { locale });
  const held = isValid(written) ? written : undefined;
  const choose = (date: Date) => onChosen(format(date, dateFormat, { locale }));
  const day = held ?? initialDate;
  const dir = language === 'ar' ? 'rtl' : 'ltr';

  const pickers = {
    fullDate: () => (
      <DayPicker
        mode="single"
        required
        selected={day}
        defaultMonth={day}
        startMonth={firstDate}
        endMonth={lastDate}
        disabled={{ before: firstDate, after: lastDate }}
        onSelect={choose}
        captionLayout="dropdown"
        locale={locale}
        numerals="latn"
        dir={dir}
        classNames={{
          root: styles.calendar,
          months: styles.months,
          nav: styles.nav,
          button_previous: styles.step,
          button_next: styles.step,
          chevron: styles.chevron,
          month_caption: styles.caption,
          dropdowns: styles.dropdowns,
          dropdown_root: styles.dropdown,
          caption_label: styles.captionLabel,
          month_grid: styles.grid,
          weekday: styles.weekday,
          day_button: styles.day,
          selected: styles.selected,
          today: styles.today,
          disabled: styles.disabled,
          outside: styles.disabled,
        }}
      />
    ),
    year: () => {
      const first = firstDate.getFullYear();
      const years = Array.from({ length: lastDate.getFullYear() - first + 1 }, (_, index) => first + index);
      return (
        <Choices
          choices={years.map(String)}
          chosen={String(day.getFullYear())}
          onChosen={(year) => choose(new Date(Number(year), initialDate.getMonth(), 1))}
        />
      );
    },
    month: () => (
      <Choices
        choices={Array.from({ length: 12 }, (_, index) => twoDigits(index + 1))}
        chosen={value}
        onChosen={onChosen}
      />
    ),
  };

  return (
    <BottomSheet title={title} onClose={onClose} dir={dir}>
      {pickers[dateInputType]()}
    </BottomSheet>
  );
}

function Choices({
  choices,
  chosen,
  onChosen,
}: {
  choices: string[];
  chosen: string;
  onChosen: (choice: string) => void;
}) {
  const chosenButton = useRef<HTMLButtonElement>(null);
  useEffect(() => {
    chosenButton.current?.scrollIntoView({ block: 'center' });
  }, []);
  return (
    <div className={styles.choices}>
      {choices.map((choice) => (
        <button
          key={choice}
          ref={choice === chosen ? chosenButton : undefined}
          type="button"
          className={styles.choice}
          aria-pressed={choice === chosen}
          onClick={() => onChosen(choice)}
        >
          {choice}
        </button>
      ))}
    </div>
  );
}
