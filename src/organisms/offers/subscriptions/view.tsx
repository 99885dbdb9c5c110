import { isBlank } from '@/core/text';
import { BasicTag } from '@/design/text/tag';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { CardStack } from '@/organisms/shared/card-stack';
import { CardDescriptionBasic } from '@/organisms/shared/cards/card-description-basic';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { tapOn } from '@/organisms/shared/taps';
import { OrgSubscriptionsEntity } from './record';

/** What the customer has subscribed to, or can. */
export function OrgSubscriptions({ json }: OrganismProps) {
  const { sectionTitle, items = [] } = useOrganism(OrgSubscriptionsEntity, json) ?? {};
  if (!items.length) return null;
  return (
    <OrganismSection sectionTitle={sectionTitle}>
      <CardStack items={items}>
        {({ title, label, thumbnail, description, price, initialPrice, tag, destinationModel }) => (
          <CardDescriptionBasic
            title={title}
            icon={thumbnail?.value}
            subTitle={description}
            price={price}
            oldPrice={initialPrice?.value}
            trailing={
              !isBlank(tag) && <BasicTag tagType="medium" text={tag} color="#50be87" textColor="#000" />
            }
            showChevron
            onTap={tapOn({ destinationModel }, label)}
          />
        )}
      </CardStack>
    </OrganismSection>
  );
}
