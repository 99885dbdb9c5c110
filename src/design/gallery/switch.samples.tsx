import { useState } from 'react';
import { Switch } from '../inputs/switch';
import type { Samples } from './samples';

export const samples: Samples = {
  'Tap it, drag it': function Live() {
    const [on, setOn] = useState(true);
    return (
      <p className="gallery-row">
        <label htmlFor="live">Notifications</label>
        <Switch id="live" value={on} onChanged={setOn} />
      </p>
    );
  },
  'Off, on, disabled': () => (
    <p className="gallery-row">
      <Switch label="off" value={false} onChanged={() => {}} />
      <Switch label="on" value onChanged={() => {}} />
      <Switch label="off, disabled" value={false} />
      <Switch label="on, disabled" value />
    </p>
  ),
};
