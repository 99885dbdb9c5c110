import { type CSSProperties, useState } from 'react';
import * as z from 'zod/mini';
import { SafeHtml } from '@/design/text/safe-html';
import { opt, optOr, text } from '@/entities/codecs';
import { each } from '@/organisms/shared/each';
import { hexColor, textColor } from '../../colours';
import { kind } from '../component';
import styles from './display.module.css';
import { IconDisc } from './icon-disc';
import { ImagePlaceholder, Padded } from './parts';

const ALIGNMENTS = ['right', 'center', 'justify', 'start', 'end'] as const;
const WEIGHTS = [
  'thin',
  'extra-light',
  'light',
  'normal',
  'medium',
  'semi-bold',
  'bold',
  'extra-bold',
  'black',
];
const LINES = ['underline', 'overline', 'line-through'];

const alignmentOf = (name?: string) => ALIGNMENTS.find((alignment) => alignment === name) ?? 'left';
const sizeOf = (size?: number) => size && `calc(${size} * var(--sp))`;

const TextStyle = z.object({
  color: opt(text),
  font_size: opt(z.int()),
  font_style: opt(text),
  font_weight: opt(text),
  text_align: opt(text),
  text_decoration: opt(z.array(text)),
});

const Paragraph = ({ text, style }: { text: string; style: CSSProperties }) => (
  <Padded>
    <p className={styles.text} style={style}>
      {text}
    </p>
  </Padded>
);

export const styledText = kind(z.object({ text, style: TextStyle }), ({ data: { text, style } }) => {
  const lines = style.text_decoration ?? [];
  return (
    <Paragraph
      text={text}
      style={{
        color: textColor(style.color),
        fontSize: sizeOf(style.font_size),
        fontStyle: style.font_style === 'italic' ? 'italic' : undefined,
        fontWeight: 100 * (WEIGHTS.indexOf(style.font_weight ?? '') + 1) || 400,
        textAlign: alignmentOf(style.text_align),
        textDecoration: lines.includes('none')
          ? 'none'
          : LINES.filter((line) => lines.includes(line)).join(' '),
      }}
    />
  );
});

const THEMES = new Map([
  ['headline-1', [30, 700]],
  ['headline-2', [24, 700]],
  ['headline-3', [20, 700]],
  ['body/bold', [16, 700]],
  ['subtitle', [16, 700]],
  ['body/regular', [16, 400]],
  ['body/small', [12, 400]],
]);

export const themedText = kind(z.object({ text, theme: text, style: TextStyle }), ({ data }) => {
  const [size, fontWeight] = THEMES.get(data.theme) ?? [];
  const { color, text_align } = data.style;
  const Text = data.theme.startsWith('headline-') ? 'h2' : 'p';
  return (
    <Padded>
      <Text
        className={styles.text}
        style={{
          color: textColor(color),
          textAlign: alignmentOf(text_align),
          fontSize: sizeOf(size),
          fontWeight,
        }}
      >
        {data.text}
      </Text>
    </Padded>
  );
});

export const separator = kind(z.object({ theme: text }), ({ data }) => (
  <hr className={data.theme === 'thin' ? styles.thin : styles.thick} />
));

export const spacingBlock = kind(z.object({ value: z.int() }), ({ data }) => (
  <div style={{ blockSize: `calc(${data.value} * var(--h))` }} />
));

export const flexibleSpace = kind(z.unknown(), () => <div className={styles.flexible} />);

export const IconRecord = z.object({
  name: text,
  font_family: opt(text),
  color: text,
  background_color: text,
});

export const icon = kind(IconRecord, ({ data }) => (
  <IconDisc
    name={data.name}
    size={48}
    color={hexColor(data.color)}
    background={hexColor(data.background_color)}
  />
));

export const Image = z.object({
  img: text,
  style: z.object({ width: z.object({ unit: text, value: z.int() }) }),
});

export const image = kind(Image, function ComponentImage({ data }) {
  const [status, setStatus] = useState<'loading' | 'shown' | 'failed'>('loading');
  return (
    <div className={styles.image} style={{ inlineSize: `${data.style.width.value}%` }} data-status={status}>
      {status !== 'shown' && <ImagePlaceholder />}
      <img src={data.img} alt="" onLoad={() => setStatus('shown')} onError={() => setStatus('failed')} />
    </div>
  );
});

export const html = kind(z.object({ html: text }), ({ data }) => (
  <Padded className={styles.html}>
    <SafeHtml html={data.html} />
  </Padded>
));

const TableCell = z.object({
  message: text,
  text_style: z.object({ align: text, bold: z.boolean(), color: text, italic: z.boolean(), size: z.int() }),
});

const TableLine = z.union([
  z.object({ type: z.literal('line'), cells: z.array(TableCell) }),
  z.object({ type: text.check(z.refine((type) => type !== 'line')) }),
]);

const Table = z.object({ table: z.object({ content: optOr(z.array(TableLine), []) }) });

export const table = kind(Table, ({ data }) => (
  <Padded>
    {each(data.table.content, (line) =>
      'cells' in line ? (
        <p className={styles.line}>
          {each(line.cells, ({ message, text_style: { align, bold, color, italic, size } }) => (
            <span
              style={{
                color: textColor(color),
                fontSize: sizeOf(size),
                fontStyle: italic ? 'italic' : undefined,
                fontWeight: bold ? 700 : undefined,
                textAlign: alignmentOf(align),
              }}
            >
              {message}
            </span>
          ))}
        </p>
      ) : (
        line.type === 'separator' && <hr className={styles.rule} />
      ),
    )}
  </Padded>
));
