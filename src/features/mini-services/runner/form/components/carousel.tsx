import { useRef, useState } from 'react';
import * as z from 'zod/mini';
import { SwipePages } from '@/design/layout/swipe-pages';
import { NetworkPicture } from '@/design/pictures/network-picture';
import { optOr, text } from '@/entities/codecs';
import { each } from '@/organisms/shared/each';
import { useStep } from '../../step-context';
import { kind } from '../component';
import styles from './carousel.module.css';
import { ImagePlaceholder } from './parts';

const Carousel = z.object({
  list: optOr(z.array(z.object({ img: text, text, desc: text })), []),
  autoplay: z.boolean(),
});

export const carousel = kind(Carousel, function ComponentCarousel({ data: { list, autoplay } }) {
  const { T, isInFront } = useStep();
  const [current, setCurrent] = useState(0);
  const frame = useRef<HTMLDivElement>(null);
  const show = (place: number) =>
    frame.current
      ?.querySelectorAll('figure')
      [place]?.scrollIntoView({ behavior: 'smooth', block: 'nearest' });
  return (
    <div ref={frame} className={styles.carousel}>
      <SwipePages
        height="200px"
        isFocusable
        onPageChanged={setCurrent}
        advanceAfter={autoplay && isInFront ? 4000 : undefined}
      >
        {each(list, (slide) => (
          <figure className={styles.slide}>
            <NetworkPicture url={slide.img} placeholder={<ImagePlaceholder />} />
            <figcaption>
              <b>{slide.text}</b> {slide.desc}
            </figcaption>
          </figure>
        ))}
      </SwipePages>
      <div className={styles.dots}>
        {each(list, (_, place) => (
          <button
            type="button"
            aria-label={T.slide(place + 1)}
            aria-current={place === current}
            onClick={() => show(place)}
          />
        ))}
      </div>
    </div>
  );
});
