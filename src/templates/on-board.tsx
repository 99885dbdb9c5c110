import { useEffect, useRef, useState } from 'react';
import { BasicButton } from '@/design/buttons/button';
import { Stepper } from '@/design/layout/stepper';
import { Icon } from '@/design/pictures/icon';
import { LottieAnimation } from '@/design/pictures/lottie-animation';
import { BasicText } from '@/design/text/text';
import { S } from '@/l10n/texts';
import styles from './on-board.module.css';

export type OnBoardModel = {
  /** The name of an animation (".json") or of a drawn picture. */
  img: string;
  title: string;
  description: string;
};

type Props = {
  pages: readonly OnBoardModel[];
  /** Hears which page the button leads to. */
  onNext?: (index: number) => void;
  /** The customer has seen the last page, or enough. */
  onDone: () => void;
};

/** How long a swiped strip must lie still to have come to rest. */
const REST = 100;

/** Introduces something in a few pages, to swipe or to step through. */
export function OnBoard({ pages, onNext, onDone }: Props) {
  const [index, setIndex] = useState(0);
  const strip = useRef<HTMLDivElement>(null);
  const resting = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(resting.current), []);

  const onScroll = () => {
    clearTimeout(resting.current);
    resting.current = setTimeout(() => {
      const { scrollLeft = 0, clientWidth = 1 } = strip.current ?? {};
      setIndex(Math.round(Math.abs(scrollLeft) / clientWidth));
    }, REST);
  };
  const isLast = index === pages.length - 1;
  const next = () => {
    if (isLast) return onDone();
    setIndex(index + 1);
    strip.current?.children[index + 1]?.scrollIntoView({ behavior: 'smooth', block: 'nearest' });
    onNext?.(index + 1);
  };
  return (
    <div className={styles.introduction}>
      {/* biome-ignore lint/a11y/noNoninteractiveTabindex: the arrow keys scroll it */}
      <div ref={strip} className={styles.strip} onScroll={onScroll} tabIndex={0}>
        {pages.map((page, place) => (
          <section key={page.img} className={styles.page} inert={place !== index}>
            <div className={styles.picture}>{Math.abs(place - index) < 2 && <Picture name={page.img} />}</div>
            <div className={styles.text}>
              <BasicText as="h1" textType="headlineSmallCustom1" text={page.title} maxLines={2} />
              <BasicText as="p" textType="bodyMedium" text={page.description} />
            </div>
          </section>
        ))}
      </div>
      <div className={styles.buttons}>
        <BasicButton buttonType="text" buttonColor="secondary" label={S.label_btn_skip} onPressed={onDone} />
        <Stepper count={pages.length} current={index} />
        <BasicButton
          buttonType="text"
          label={isLast ? S.label_btn_done : S.label_btn_next}
          onPressed={next}
        />
      </div>
    </div>
  );
}

const Picture = ({ name }: { name: string }) =>
  name.endsWith('.json') ? <LottieAnimation name={name} /> : <Icon name={name} size={220} />;
