import { isBlank } from '@/core/text';
import { WidgetSeeAll } from '@/design/section-header';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { openDestination } from '@/navigation/destinations';
import { CardImageCover } from '../cards/card-image-cover';
import { tapOn } from '../open-item';
import { OrganismSection } from '../organism-section';
import { OrgCardCoverDestination } from './record';
import styles from './view.module.css';

/** Large cards, one under the other; the button beside their title sorts or filters them. */
export function CardCarouselWithoutThumbnail({ json }: OrganismProps) {
  const { sectionTitle, destination, items = [] } = useOrganism(OrgCardCoverDestination, json) ?? {};
  if (!items.length) return null;
  return (
    <OrganismSection>
      {(destination || !isBlank(sectionTitle)) && (
        <div className={styles.heading}>
          <WidgetSeeAll
            sectionTitleType="iconButton"
            title={sectionTitle}
            onTap={destination && (() => openDestination(destination))}
          />
        </div>
      )}
      <div className={styles.cards}>
        {items.map((item, index) => (
          <CardImageCover
            // biome-ignore lint/suspicious/noArrayIndexKey: a card is its place
            key={index}
            imageType="large"
            title={item.title}
            subTitle={item.subTitle}
            subTitle1={item.subTitle1}
            date={item.date}
            price={item.price}
            coverUrl={item.cover?.value}
            tag={item.tag}
            status={item.status}
            footerPrice={item.footerPrice}
            buttonLabel={item.button?.label}
            onTapButton={item.button && tapOn(item.button, item.button.label)}
            onTap={tapOn(item, item.label)}
          />
        ))}
      </div>
    </OrganismSection>
  );
}
