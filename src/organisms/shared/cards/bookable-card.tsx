import type { ItemDataCardCover } from '@/entities/cards';
import type { Price } from '@/entities/price';
import { tapOn } from '../taps';
import { CardImageCover } from './card-image-cover';

/** An offer with its date, its status and a button of its own. */
export const BookableCard = ({ item, price }: { item: ItemDataCardCover; price?: Price }) => (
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
    onTapButton={item.button && tapOn(item.button, item.button.label)}
    onTap={tapOn(item, item.label)}
  />
);
