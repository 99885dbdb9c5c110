import { initialsOf } from '@/core/names';
import { isBlank } from '@/core/text';
import { useReadableNumber } from '@/core/use-readable-number';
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
export function RecentContact({ phoneNumber, contactName, onTap }: Props) {
  const name = isBlank(contactName) ? undefined : contactName;
  const number = useReadableNumber(phoneNumber) || phoneNumber;
  return (
    <LabelledPicture label={name ?? number} isWide={!name} onTap={() => onTap(name ?? '', phoneNumber)}>
      <BasicThumbnail type="lettersCircle" letters={name ? initialsOf(name) : '#'} size={56} />
    </LabelledPicture>
  );
}
