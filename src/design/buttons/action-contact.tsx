import { getThumbnailLetters } from '@/core/names';
import { useReadableNumber } from '@/core/use-readable-number';
import { isNullOrBlank } from '../foundation/blank';
import { LabelledPicture } from '../pictures/labelled-picture';
import { BasicThumbnail } from '../pictures/thumbnail';

type Props = {
  phoneNumber: string;
  /** Under which the customer knows the number. */
  contactName?: string;
  /** With no name for somebody unknown. */
  onTap: (name: string, phoneNumber: string) => void;
};

/** Somebody the customer has paid or called lately. */
export function MolActionContact({ phoneNumber, contactName, onTap }: Props) {
  const name = isNullOrBlank(contactName) ? undefined : contactName;
  const number = useReadableNumber(phoneNumber) || phoneNumber;
  return (
    <LabelledPicture label={name ?? number} isWide={!name} onTap={() => onTap(name ?? '', phoneNumber)}>
      <BasicThumbnail type="lettersCircle" letters={name ? getThumbnailLetters(name) : '#'} size={56} />
    </LabelledPicture>
  );
}
