import { type ComponentType, useDeferredValue } from 'react';
import { SnapCarousel } from '@/design/layout/snap-carousel';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import type { ItemDataCardCover } from '@/entities/cards';
import { OrgCardCover } from '@/organisms/shared/card-list-record';
import { BookableCard } from '@/organisms/shared/cards/bookable-card';
import { CardImageCover } from '@/organisms/shared/cards/card-image-cover';
import { CardImageCoverOverlay } from '@/organisms/shared/cards/card-image-cover-overlay';
import { CardMedia } from '@/organisms/shared/cards/card-media';
import { each } from '@/organisms/shared/each';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { playMedia } from '@/organisms/shared/play-media';
import { tapOn } from '@/organisms/shared/taps';

type CardProps = { item: ItemDataCardCover };

/** They fill the screen's width. The others are drawn a moment later. */
const FIRST_CARDS = 3;

/** A titled row of cards, one for each item. */
const carouselOf = (Card: ComponentType<CardProps>) =>
  function CardCoverCarousel({ json }: OrganismProps) {
    const { sectionTitle, seeAll, items = [] } = useOrganism(OrgCardCover, json) ?? {};
    const drawn = useDeferredValue(items.length, FIRST_CARDS);
    if (!items.length) return null;
    return (
      <OrganismSection sectionTitle={sectionTitle} seeAll={seeAll} wide>
        <SnapCarousel label={sectionTitle} isGrowing={drawn < items.length}>
          {each(items.slice(0, drawn), (item) => (
            <Card item={item} />
          ))}
        </SnapCarousel>
      </OrganismSection>
    );
  };

const coverCard =
  (imageType: 'large' | 'medium') =>
  ({ item }: CardProps) => (
    <CardImageCover
      imageType={imageType}
      thumbnailType="imageSquare"
      title={item.title}
      subTitle={item.subTitle}
      coverUrl={item.cover?.value}
      thumbnailUrl={item.thumbnail?.value}
      onTap={tapOn(item, item.title)}
    />
  );

export const OrgCarouselCardCoverMedium = carouselOf(coverCard('medium'));
export const OrgCarouselCardCoverLarge = carouselOf(coverCard('large'));

export const OrgCarouselCardCoverOverlay = carouselOf(({ item }) => (
  <CardImageCoverOverlay
    title={item.title}
    label={item.label}
    thumbnailUrl={item.thumbnail?.value}
    coverUrl={item.cover?.value}
    onTap={tapOn(item, item.title, { thumbnail: item.thumbnail })}
  />
));

export const OrgCardMPriceCarousel = carouselOf(({ item }) => (
  <CardImageCover
    imageType="medium"
    thumbnailType="imageSquare"
    title={item.title}
    subTitle={item.subTitle}
    coverUrl={item.cover?.value}
    thumbnailUrl={item.thumbnail?.value}
    promotionalPrice={item.promotionalPrice}
    initialPrice={item.initialPrice}
    tag={item.tag}
    onTap={tapOn(item, item.label)}
  />
));

export const CarouselCardSmallPartnersCatalog = carouselOf(({ item }) => (
  <CardImageCover
    imageType="smallBorder"
    title={item.title}
    coverUrl={item.cover?.value}
    price={item.price}
    onTap={tapOn(item, item.label)}
  />
));

export const CarouselCardLargeWithoutThumbnail = carouselOf(BookableCard);

export const CarouselCardSmallWithoutThumbnail = carouselOf(({ item }) => (
  <CardImageCover
    imageType="smallBorder"
    title={item.title}
    subTitle={item.subTitle}
    coverUrl={item.cover?.value}
    onTap={tapOn(item, item.title)}
  />
));

/** Only what has a destination is for this customer to play. */
export const CardMediaLargeCarousel = carouselOf(({ item }) => (
  <CardMedia
    cardSize="large"
    title={item.title}
    subTitle={item.subTitle}
    coverUrl={item.cover?.value}
    mediaType={item.video?.type}
    onPlay={item.destinationModel && (() => playMedia(item.video))}
    onTap={tapOn(item, item.title)}
  />
));
