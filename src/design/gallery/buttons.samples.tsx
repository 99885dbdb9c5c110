import { BasicButton, type ButtonColor, type ButtonType } from '../buttons/button';
import { BasicIconButton, type IconButtonType } from '../buttons/icon-button';
import type { Samples } from './samples';

const press = () => {};
const buttonTypes: ButtonType[] = ['filled', 'tonal', 'outlined', 'text'];
const buttonColors: ButtonColor[] = ['primary', 'secondary'];
const iconButtonTypes: IconButtonType[] = ['basic', 'outlined', 'filled', 'tonal', 'withText', 'actions'];
const arrow = 'atom_primaryicon_right_outlined-1.svg';
const bell = 'atom_primaryicon_notification_outlined.svg';

export const samples: Samples = {
  'Every kind and colour, on and off': () =>
    buttonTypes.map((type) => (
      <p key={type} className="gallery-row">
        {buttonColors.map((color) => (
          <BasicButton key={color} label="Envoyer" buttonType={type} buttonColor={color} onPressed={press} />
        ))}
        <BasicButton label="Envoyer" buttonType={type} />
      </p>
    )),
  'An icon before or after the label': () => (
    <p className="gallery-row">
      <BasicButton label="Suivant" iconModel={{ iconPosition: 'right', icon: arrow }} onPressed={press} />
      <BasicButton
        label="Notifications"
        buttonType="outlined"
        buttonColor="secondary"
        iconModel={{ iconPosition: 'left', icon: bell }}
        onPressed={press}
      />
    </p>
  ),
  'Long labels': () => (
    <>
      <BasicButton label="Recevoir le reçu de cette opération par courriel" onPressed={press} />
      <BasicButton
        label="Recevoir le reçu de cette opération par courriel &amp; par message"
        buttonType="text"
        onPressed={press}
      />
    </>
  ),
  'Icon buttons, on and off': () => (
    <>
      <p className="gallery-row">
        {iconButtonTypes.map((type) => (
          <BasicIconButton key={type} icon={bell} label={type} iconButtonType={type} onPressed={press} />
        ))}
      </p>
      <p className="gallery-row">
        {iconButtonTypes.map((type) => (
          <BasicIconButton key={type} icon={bell} label={type} iconButtonType={type} />
        ))}
      </p>
    </>
  ),
};
