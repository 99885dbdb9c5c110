import { CoverImage } from './cover-image';
import { LabelledPicture } from './labelled-picture';
import styles from './story.module.css';

type Props = { title?: string; imageUrl?: string; onTap?: () => void };

/** A story to open, in its ring. */
export const Story = ({ title, imageUrl, onTap }: Props) => (
  <LabelledPicture label={title} onTap={onTap}>
    <span className={styles.ring}>
      <CoverImage url={imageUrl} height="100%" />
    </span>
  </LabelledPicture>
);
