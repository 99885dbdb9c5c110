import type { ReactNode } from 'react';
import * as z from 'zod/mini';
import { Glyph } from '@/design/pictures/glyph';
import { opt, optOr, text } from '@/entities/codecs';
import { each } from '@/organisms/shared/each';
import { strToColor } from '../../colours';
import { type FormControls, kind } from '../component';
import { IconRecord } from './display';
import { IconDisc } from './icon-disc';
import { Padded, RowPicture } from './parts';
import styles from './rows.module.css';

const Tappable = z.object({ name: opt(text), clickable: opt(z.boolean()) });

type ListProps<Item> = Pick<FormControls, 'submit'> & {
  data: z.output<typeof Tappable> & { list: Item[] };
  isCard: boolean;
  renderItem: (item: Item) => ReactNode;
};

/** A tap on a row answers the step at once. */
function List<Item extends { id?: string }>({ data, submit, isCard, renderItem }: ListProps<Item>) {
  const { list, name, clickable } = data;
  return (
    <ul className={`${styles.list} ${isCard ? styles.card : ''}`}>
      {each(list, (item) => (
        <li>
          {clickable ? (
            <button
              type="button"
              className={styles.row}
              onClick={() => name && submit(name, item.id ?? null)}
            >
              {renderItem(item)}
              <Glyph shape="back" size={20} className={styles.arrow} />
            </button>
          ) : (
            <div className={styles.row}>{renderItem(item)}</div>
          )}
        </li>
      ))}
    </ul>
  );
}

const orEmpty = optOr(text, '');
const ProductList = z.extend(Tappable, {
  list: optOr(
    z.array(z.object({ amount: orEmpty, img: orEmpty, subtitle: orEmpty, title: orEmpty, id: opt(text) })),
    [],
  ),
  theme: opt(text),
});

const PRODUCT_THEME = /^(?:img-([lr])-)?(title|amount)-o(-shadow)?$/;

export const productList = kind(ProductList, ({ data, submit }) => {
  const [, side, accent, shadow] = PRODUCT_THEME.exec(data.theme ?? '') ?? ['', 'r', 'title'];
  const accentOn = (part: string) => (part === accent ? styles.accent : '');
  return (
    <List
      {...{ data, submit }}
      isCard={Boolean(shadow)}
      renderItem={({ img, title, subtitle, amount }) => (
        <>
          {side === 'l' && <RowPicture url={img} />}
          <span className={styles.texts}>
            <span className={`${styles.title} ${accentOn('title')}`}>{title}</span>{' '}
            <span className={styles.detail}>{subtitle}</span> <b className={accentOn('amount')}>{amount}</b>
          </span>
          {side === 'r' && <RowPicture url={img} />}
        </>
      )}
    />
  );
});

const IconList = z.extend(Tappable, {
  list: optOr(z.array(z.object({ icon: IconRecord, subtitle: text, title: text, id: opt(text) })), []),
  theme: text,
});

export const iconList = kind(IconList, ({ data, submit }) => (
  <List
    {...{ data, submit }}
    isCard={data.theme === 'shadow'}
    renderItem={({ icon, title, subtitle }) => (
      <>
        <IconDisc
          name={icon.name}
          size={20}
          color={strToColor(icon.color) ?? '#fff'}
          background={strToColor(icon.background_color) ?? 'var(--primary)'}
        />
        <span className={styles.texts}>
          <span className={styles.title}>{title}</span> <span className={styles.detail}>{subtitle}</span>
        </span>
      </>
    )}
  />
));

const AccountList = z.extend(Tappable, { list: optOr(z.array(z.object({ amount: text, title: text })), []) });

export const accountList = kind(AccountList, ({ data }) => (
  <Padded>
    {each(data.list, ({ title, amount }) => (
      <p className={styles.account}>
        {title} <span className={styles.accent}>{amount}</span>
      </p>
    ))}
  </Padded>
));
