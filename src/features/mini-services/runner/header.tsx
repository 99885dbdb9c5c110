import type { CSSProperties } from 'react';
import { Glyph } from '@/design/pictures/glyph';
import { NetworkPicture } from '@/design/pictures/network-picture';
import styles from './header.module.css';
import { useStep } from './step-context';

type ButtonsProps = { onBack?: () => void; title?: string; className?: string };

/** Back, where there is an `onBack`, and Exit. */
export function HeaderButtons({ onBack, title, className = '' }: ButtonsProps) {
  const { T, onExit } = useStep();
  return (
    <div className={`${styles.buttons} ${className}`}>
      {onBack && (
        <button type="button" aria-label={T.goBack} onClick={() => onBack()}>
          <Glyph shape="back" />
        </button>
      )}
      {title && <h1 className={styles.title}>{title}</h1>}
      <button type="button" className={styles.exit} aria-label={T.exit} onClick={() => onExit()}>
        <Glyph shape="close" />
      </button>
    </div>
  );
}

type Props = {
  /** In place of the step's own way back. */
  onBack?: () => void;
  /** Makes the header tall. It then stands first in what scrolls, and shrinks to a bar as that does. */
  image?: string;
  shadow?: boolean;
  /** Where it isn't the app's. */
  theme?: string;
  style?: CSSProperties;
};

export function Header({ image, shadow, theme, style, ...given }: Props) {
  const { host, onBack, isFirstStep, previousAllowed } = useStep();
  const back = given.onBack ?? (!isFirstStep && previousAllowed ? onBack : undefined);
  return (
    <header
      className={image ? styles.tall : styles.header}
      style={style}
      data-theme={theme}
      data-shadow={shadow || undefined}
    >
      {image && (
        <div className={styles.picture}>
          <NetworkPicture url={image} />
        </div>
      )}
      <HeaderButtons onBack={back} title={image ? undefined : host.title} />
      {image && host.title && <h1 className={styles.title}>{host.title}</h1>}
    </header>
  );
}
