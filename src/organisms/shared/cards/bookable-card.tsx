import type { ItemDataCardCover } from '@/entities/cards';
import type { Price } from '@/entities/price';
import { tapOn } from '../taps';
import { CardImageCover } from './card-image-cover';

type Props = {
  item: ItemDataCardCover;
  price?: Price;
  /** Of the page behind the button. */
  pageTitle?: string;
};

/** An offer with its date, its status and a button of its own. */
export function BookableCard({ item, price, pageTitle }: Props) {
  const book = item.button && tapOn(item.button, pageTitle);
  return (
    <CardImageCover
      imageType="large"
      title={item.title}
      subTitle={item.subTitle}
      subTitle1={item.subTitle1}
      date={item.date}
      price={price}
      coverUrl={item.cover?.value}
      tag={item.tag}
      status={item.status}
      footerPrice={item.footerPrice}
      buttonLabel={item.button?.label}
      onTapButton={book}
      onTap={tapOn(item, item.label) ?? book}
    />
  );
}
