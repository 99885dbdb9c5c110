import { useLayoutEffect, useRef, useState } from 'react';
import { track } from '@/core/analytics';
import type { DestinationModel } from '@/entities/destination';
import { S } from '@/l10n/texts';
import type { ButtonColor } from '../buttons/button';
import styles from './expandable-description.module.css';
import { SafeHtml } from './safe-html';

type Props = {
  /** A server's HTML. */
  description: string | null | undefined;
  maxLines?: number;
  buttonColor?: ButtonColor;
  textColor?: string;
  /** Its event is tracked at each tap on "Read more" and "Read less". */
  destination?: DestinationModel;
};

/** In pixels. Safari rounds the height of a text down where it may be cut, and so seems to hide some of it. */
const LESS_THAN_A_LINE = 8;

/** A description cut to a few lines until the customer asks for the rest. */
export function ExpandableDescription({
  description,
  maxLines = 3,
  buttonColor = 'primary',
  textColor,
  destination,
}: Props) {
  const box = useRef<HTMLDivElement>(null);
  const [expanded, setExpanded] = useState(false);
  const [overflows, setOverflows] = useState(false);

  useLayoutEffect(() => {
    const element = box.current;
    const text = element?.firstElementChild;
    if (!element || !text || expanded) return;
    const measure = () => setOverflows(text.scrollHeight - text.clientHeight > LESS_THAN_A_LINE);
    measure();
    const width = new ResizeObserver(measure);
    width.observe(element);
    const content = new MutationObserver(measure);
    content.observe(element, { childList: true, subtree: true });
    return () => {
      width.disconnect();
      content.disconnect();
    };
  }, [expanded]);

  const toggle = () => {
    if (destination) track(destination.track?.eventName ?? '', destination.track?.properties);
    setExpanded(!expanded);
  };

  return (
    <div ref={box} className={styles.description} style={{ color: textColor }}>
      <SafeHtml html={description} maxLines={expanded ? undefined : maxLines} />
      {overflows && (
        <button
          type="button"
          className={`${styles.toggle} ${styles[buttonColor]}`}
          aria-expanded={expanded}
          onClick={toggle}
        >
          {expanded ? S.label_btn_read_less : S.label_btn_read_more}
        </button>
      )}
    </div>
  );
}
