import { useState } from 'react';
import { applyConfiguration } from '@/core/settings';
import { PhoneNumberInput } from '../inputs/phone-number-input';
import type { Samples } from './samples';

applyConfiguration({ country: 'CI' });

function Live({ initial = '', maxLength }: { initial?: string; maxLength?: number }) {
  const [text, setText] = useState(initial);
  return (
    <PhoneNumberInput
      value={text}
      onChanged={setText}
      maxLength={maxLength}
      invalidNumberText="Vérifiez ce numéro"
    />
  );
}

export const samples: Samples = {
  Empty: () => <Live maxLength={10} />,
  'Not a mobile number': () => <Live initial="27 20 00 00 00" maxLength={10} />,
  Disabled: () => <PhoneNumberInput value="07 08 09 10 11" onChanged={() => {}} enabled={false} />,
};
