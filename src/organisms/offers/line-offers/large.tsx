import { isBlank } from '@/core/text';
import { TapLayer } from '@/design/buttons/tappable';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import type { ItemSectionCardL } from '@/entities/list-items';
import { openDestination } from '@/navigation/destinations';
import { CardStack } from '@/organisms/shared/card-stack';
import { CardInfoBody, CardInfoFooter } from './card-info';
import styles from './large.module.css';
import { OrgCardLInformationPassMix } from './record';
import { Sections } from './sections';

/** Offers for the line, one below the other. */
export const OrgCardLInformationListMix = ({ json }: OrganismProps) => <List json={json} />;

/** The same on an overview, where the sections stand out more. */
export const OrgCardLInformationOverview = ({ json }: OrganismProps) => <List json={json} isOverview />;

function List({ json, isOverview }: OrganismProps & { isOverview?: boolean }) {
  const { items = [] } = useOrganism(OrgCardLInformationPassMix, json) ?? {};
  return (
    <Sections sections={items} titleType={isOverview ? 'titleCustom1' : 'titleSmall'}>
      {(cards) => (
        <CardStack items={cards} isLoose>
          {(card) => <OrgCardLInformation {...card} />}
        </CardStack>
      )}
    </Sections>
  );
}

function OrgCardLInformation({ itemButton, destination, ...offer }: ItemSectionCardL) {
  const { title = '', subTitle, items, price, priceDiscount, tagDiscount, description } = offer;
  const isReduced = !isBlank(priceDiscount?.value);
  const toPay = isReduced ? priceDiscount : price;
  const tag = itemButton ? undefined : offer.tag;
  const { label = '', destinationModel } = itemButton ?? {};
  return (
    <article className={`${styles.card} ${isBlank(tag) ? '' : styles.tagged}`}>
      <CardInfoBody title={title} description={subTitle} values={items} tag={tag} />
      <TapLayer label={title} onTap={destination && (() => openDestination(destination))} />
      <CardInfoFooter
        price={toPay?.value}
        currency={toPay?.currency}
        oldPrice={isReduced && !itemButton ? price?.value : undefined}
        tag={itemButton ? undefined : tagDiscount}
        bottomText={description}
        button={
          itemButton && {
            label,
            onPressed: destinationModel && (() => openDestination(destinationModel)),
          }
        }
      />
    </article>
  );
}
