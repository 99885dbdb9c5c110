import { isBlank, plainText } from '@/core/text';
import { EmptyData } from '@/design/feedback/empty-screen';
import type { Thumbnail } from '@/entities/thumbnail';

type Props = {
  title?: string;
  message?: string;
  thumbnail?: Thumbnail;
  /** Of the button, which stands there when there is something for it to do. */
  label?: string;
  onPressed?: () => void;
};

/** The server names a picture with its path or without. */
const fileOf = (path: string) => plainText(path).replace(/^.*\//, '');

/** Stands in place of a block that has nothing to list: `<EmptyBlock {...entity} onPressed={…} />`. */
export const EmptyBlock = ({ title, message, thumbnail, label, onPressed }: Props) => (
  <EmptyData
    title={title}
    message={message}
    illustration={isBlank(thumbnail?.value) ? 'org_illustration_empty_space.svg' : fileOf(thumbnail.value)}
    buttonTitle={label}
    buttonAction={onPressed}
  />
);
