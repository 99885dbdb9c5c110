import { useState } from 'react';
import { IconButtonWithText } from '../buttons/icon-button-with-text';
import { PlayButton } from '../buttons/play-button';
import { VideoButton } from '../buttons/video-button';
import { BasicCounter } from '../inputs/counter';
import { BasicDivider, BasicOrDivider } from '../layout/divider';
import { DotsIndicator } from '../layout/dots-indicator';
import { BannerStepper, Stepper } from '../layout/stepper';
import { BasicBadge } from '../text/badge';
import { BasicTag } from '../text/tag';
import type { Samples } from './samples';

const press = () => {};
const bell = 'atom_primaryicon_notification_outlined.svg';

export const samples: Samples = {
  Tags: () => (
    <p className="gallery-row">
      <BasicTag text="Payé" color="var(--success-container)" textColor="var(--on-success-container)" />
      <BasicTag
        text="En attente"
        tagType="medium"
        color="var(--tertiary-container)"
        textColor="var(--on-tertiary-container)"
        icon={bell}
      />
      <BasicTag text="Nouveau" tagType="medium" hasBackground={false} hasBorder color="#4bb4e6" />
      <BasicTag text="Une catégorie dont le nom ne tient pas sur une ligne de téléphone" hasBorder />
    </p>
  ),
  Badges: () => (
    <p className="gallery-row">
      <BasicBadge text="1" />
      <BasicBadge text="7" />
      <BasicBadge text="128" />
      <BasicBadge />
    </p>
  ),
  Dividers: () => (
    <>
      <BasicDivider />
      <BasicOrDivider />
    </>
  ),
  'Steps of a series, banners of a slider': () => (
    <>
      <Stepper count={4} current={2} />
      <br />
      <BannerStepper count={4} current={1} />
    </>
  ),
  Progress: () => <progress aria-label="Données utilisées" value={0.4} />,
  'On a picture': () => (
    <div className="gallery-picture">
      <DotsIndicator lastIndex={2} currentPage={1} />
      <IconButtonWithText label="Mes chaînes" icon={bell} onPressed={press} />
      <VideoButton label="Regarder" icon="atom_iconvideobutton.svg" onPressed={press} />
      <PlayButton label="Pause" playType="Pause" size={24} onTap={press} />
      <PlayButton label="Lire" playType="Play" size={24} onTap={press} />
    </div>
  ),
  'Counter, at its bounds': function Counters() {
    const [value, setValue] = useState(0);
    return (
      <div className="gallery-row">
        <BasicCounter value={value} max={3} onChanged={setValue} />
      </div>
    );
  },
};
