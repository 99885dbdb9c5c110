import { useState } from 'react';
import { DateInput, type DateInputType } from '../inputs/date-input';
import type { Samples } from './samples';

const bounds = {
  initialDate: new Date(2000, 4, 15),
  firstDate: new Date(1940, 4, 15),
  lastDate: new Date(2000, 4, 15),
};

function Live({ type, label, format }: { type: DateInputType; label: string; format?: string }) {
  const [text, setText] = useState('');
  return (
    <DateInput
      {...bounds}
      dateInputType={type}
      dateFormat={format}
      labelText={label}
      value={text}
      onChanged={setText}
    />
  );
}

export const samples: Samples = {
  'Date, year, month': () => (
    <div className="gallery-stack">
      <Live type="fullDate" label="Date de naissance" />
      <Live type="year" label="Année" format="yyyy" />
      <Live type="month" label="Mois" />
    </div>
  ),
  'In error, disabled': () => (
    <div className="gallery-stack">
      <DateInput {...bounds} value="" onChanged={() => {}} errorText="Ce champ est obligatoire" />
      <DateInput
        {...bounds}
        value="03/03/1985"
        onChanged={() => {}}
        labelText="Date de naissance"
        enabled={false}
      />
    </div>
  ),
};
