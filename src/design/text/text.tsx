import type { CSSProperties } from 'react';
import { formatPrice } from '@/l10n/amounts';
import { readable, wouldSwap } from './readable';
import styles from './text.module.css';

export type TextType =
  | 'displayLarge'
  | 'displayMedium'
  | 'displaySmall'
  | 'headlineLarge'
  | 'headlineMedium'
  | 'headlineSmall'
  | 'headlineSmallCustom1'
  | 'titleLarge'
  | 'titleCustom1'
  | 'titleMedium'
  | 'titleSmall'
  | 'bodyLarge'
  | 'bodyMedium'
  | 'bodySmall'
  | 'labelLarge'
  | 'labelMedium'
  | 'labelMediumCustom'
  | 'labelSmall'
  | 'labelSmallCustom';

type Common = {
  textType: TextType;
  text: string | null | undefined;
  color?: string;
  textAlign?: CSSProperties['textAlign'];
  /** Longer texts end in an ellipsis. */
  maxLines?: number;
  isLineThrough?: boolean;
  /** What the text is to a screen reader. */
  as?: 'span' | 'p' | 'h1' | 'h2' | 'h3' | 'label' | 'li';
  className?: string;
  testId?: string;
};

/** A text in one of the theme's styles; of a server's HTML, only what a person would read. */
export function BasicText({ text, as: Element = 'span', ...look }: Common) {
  return <Element {...lookOf(look)}>{readable(text)}</Element>;
}

type RichProps = Common & {
  secondText: string | null | undefined;
  secondTextType: TextType;
  secondColor?: string;
};

/**
 * Two texts in two styles that read as one: an amount and its currency, a label and its value. Where both have no room,
 * the second takes a line of its own: no digit may seem cut.
 */
export function BasicRichText({
  text,
  secondText,
  secondTextType,
  secondColor,
  as: Element = 'span',
  maxLines = 2,
  ...look
}: RichProps) {
  const both = (
    <>
      {readable(formatPrice(text ?? ''))}{' '}
      <span className={styles[secondTextType]} style={{ color: secondColor ?? look.color }}>
        {readable(secondText)}
      </span>
    </>
  );
  return (
    <Element {...lookOf({ ...look, maxLines })}>
      {wouldSwap(text, secondText) ? (
        <bdi dir="ltr" data-foreign>
          {both}
        </bdi>
      ) : (
        both
      )}
    </Element>
  );
}

function lookOf({
  textType,
  color,
  textAlign,
  maxLines,
  isLineThrough,
  className,
  testId,
}: Omit<Common, 'text' | 'as'>) {
  const classes = [styles.text, styles[textType]];
  if (maxLines) classes.push(maxLines === 1 ? styles.oneLine : styles.clamped);
  if (isLineThrough) classes.push(styles.struck);
  if (className) classes.push(className);
  // Texts without a style of their own share what the browser has worked out; React would write even an empty one.
  const style = {
    ...(color && { color }),
    ...(textAlign && { textAlign }),
    ...(maxLines && maxLines > 2 && { WebkitLineClamp: maxLines }),
  };
  return { className: classes.join(' '), style, 'data-testid': testId };
}
