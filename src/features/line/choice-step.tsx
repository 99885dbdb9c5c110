import { usePageController } from '@/engine/server-page';
import type { ItemDataCardCover } from '@/entities/cards';
import type { JsonMap } from '@/entities/codecs';
import { OrgCardContentSectionList } from '@/organisms/lists/choice-cards/view';
import { StepBody } from './line-body';

type Props = { params?: JsonMap; onChosen: (item: ItemDataCardCover) => void; keepsChoice?: boolean };

/** A question of the server's, each answer on a card. Nothing shows unless the page begins with it. */
export const ChoiceStep = ({ params = {}, ...choice }: Props) => (
  <StepBody
    controller={usePageController({ params })}
    only="firstView"
    views={{
      org_card_content_selection_list: (block) => <OrgCardContentSectionList {...block} {...choice} />,
    }}
  />
);
