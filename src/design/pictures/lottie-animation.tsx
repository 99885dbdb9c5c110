import type { AnimationItem } from 'lottie-web';
import { useEffect, useRef, useState } from 'react';
import { FoundationAssets } from '../foundation/asset';
import { Icon } from './icon';
import styles from './lottie-animation.module.css';

type Props = {
  /** The file's name, with its path or without. */
  name: string;
  /** In design pixels. */
  size?: number;
};

/** A moving illustration. It stands still until its player has come, after everything that the page needs. */
export function LottieAnimation({ name, size = 220 }: Props) {
  const file = FoundationAssets.assetsPathForLottie(name.replace(/^.*\//, ''));
  const box = useRef<HTMLSpanElement>(null);
  const [isReady, setReady] = useState(false);
  useEffect(() => {
    let animation: AnimationItem | undefined;
    const leaving = new AbortController();
    const play = async () => {
      const [{ default: player }, drawing] = await Promise.all([
        import('lottie-web/build/player/lottie_light'),
        fetch(file, { signal: leaving.signal }).then((answer) => answer.json()),
      ]);
      if (leaving.signal.aborted || !box.current) return;
      animation = player.loadAnimation({
        container: box.current,
        animationData: drawing,
        autoplay: !matchMedia('(prefers-reduced-motion: reduce)').matches,
      });
      setReady(true);
    };
    // Without a network the still picture stays.
    play().catch(() => {});
    return () => {
      leaving.abort();
      animation?.destroy();
    };
  }, [file]);
  const side = `calc(${size} * var(--w))`;
  return (
    <span className={styles.animation} style={{ inlineSize: side, blockSize: side }} aria-hidden="true">
      {!isReady && <Icon name={file.replace('.json', '.svg')} size={size} />}
      <span ref={box} />
    </span>
  );
}
