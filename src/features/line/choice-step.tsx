import { usePageController } from '@/engine/server-page';
import type { ItemDataCardCover } from '@/entities/cards';
import type { JsonMap } from '@/entities/codecs';
import { OrgCardContentSectionList } from '@/organisms/lists/choice-cards/view';
import { BareServerPage } from '@/templates/titled-server-page';

type Props = { params?: JsonMap; onChosen: (item: ItemDataCardCover) => void; keepsChoice?: boolean };

/** A question of the server's, each answer on a card, among whatever else it has to say there. */
export const ChoiceStep = ({ params = {}, ...choice }: Props) => (
  <BareServerPage
    controller={usePageController({ params })}
    secondButton={undefined}
    views={{
      org_card_content_selection_list: (block) => <OrgCardContentSectionList {...block} {...choice} />,
    }}
  />
);
