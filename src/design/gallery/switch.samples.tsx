import { useState } from 'react';
import { SwitchM3 } from '../inputs/switch';
import type { Samples } from './samples';

export const samples: Samples = {
  'Tap it, drag it': function Live() {
    const [on, setOn] = useState(true);
    return (
      <p className="gallery-row">
        <label htmlFor="live">Notifications</label>
        <SwitchM3 id="live" value={on} onChanged={setOn} />
      </p>
    );
  },
  'Off, on, disabled': () => (
    <p className="gallery-row">
      <SwitchM3 label="off" value={false} onChanged={() => {}} />
      <SwitchM3 label="on" value onChanged={() => {}} />
      <SwitchM3 label="off, disabled" value={false} />
      <SwitchM3 label="on, disabled" value />
    </p>
  ),
};
