import { LabelledPicture } from './labelled-picture';
import { BasicThumbnail } from './thumbnail';

/** Somebody's initials with their name under them; "#" for who has none. */
export const PersonPicture = ({ letters, label }: { letters?: string; label?: string }) => (
  <LabelledPicture label={label}>
    <BasicThumbnail
      type={letters && !letters.includes('#') ? 'lettersCircleFilled' : 'lettersCircle'}
      letters={letters}
      size={48}
    />
  </LabelledPicture>
);
