import { fetchBlockAtPath } from '@/engine/fetch-block';
import type { OrganismProps } from '@/engine/organisms';
import { useBlockData } from '@/engine/use-block-data';
import type { ItemDataCardCover } from '@/entities/cards';
import { openDestination } from '@/navigation/destinations';
import { Signal } from '@/navigation/signals';
import { keepDocument, shareDocument } from '@/organisms/shared/keep-document';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { OrgQuickActionsEntity } from './record';
import { OrgQuickActionsSmallLoader } from './skeletons';
import { Tiles } from './tiles';

async function follow({ actionType, text = '', title = '', id, label, destinationModel }: ItemDataCardCover) {
  if (actionType === 'DOWNLOAD') await keepDocument({ title, content: text });
  else if (actionType === 'SHARE') await shareDocument({ title, content: text });
  else if (destinationModel) openDestination(destinationModel, { itemId: id, title: label });
}

/** Services on square tiles, receipts to keep or share among them. */
export function OrgQuickActionsSmall({ json, screenName }: OrganismProps) {
  const { entity, isAsking } = useBlockData(OrgQuickActionsEntity, json, {
    on: screenName === Signal.wallet ? Signal.walletChanged : undefined,
    asksFirst: () => screenName === Signal.line,
    request: ({ action }) => action,
    send: fetchBlockAtPath,
    // An answer without tiles leaves none.
    take: (newer) => {
      const block = OrgQuickActionsEntity.safeParse(newer).data;
      return block && { quickActions: block.quickActions };
    },
  });
  const { sectionTitle, seeAll, quickActions = [] } = entity ?? {};
  if (isAsking) return <OrgQuickActionsSmallLoader sectionTitle={sectionTitle} />;
  if (!quickActions.length) return null;
  const destination = seeAll?.destination && { ...seeAll.destination, title: sectionTitle };
  return (
    <OrganismSection sectionTitle={sectionTitle} seeAll={seeAll && { ...seeAll, destination }}>
      <Tiles items={quickActions} onTap={follow} />
    </OrganismSection>
  );
}
