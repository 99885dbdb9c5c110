import { useMemo } from 'react';
import { ContentBanner } from '@/design/cards/content-banner';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import type { DestinationModel } from '@/entities/destination';
import { openDestination } from '@/navigation/destinations';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { useServiceTap } from '@/organisms/shared/use-service-tap';
import { bannerOf } from './banner-rule';
import { OrgDualBgThumbnailCard } from './dual-bg-thumbnail-card';
import { OrgQuickActionsEntity } from './record';
import { Tiles } from './tiles';

const follow = (destination: DestinationModel, title?: string) => openDestination(destination, { title });

/** Services on tiles around a banner that moves on by itself. */
export function OrgQuickActionsBig({ json }: OrganismProps) {
  const { sectionTitle, quickActions, actions = [] } = useOrganism(OrgQuickActionsEntity, json) ?? {};
  const { pages, tiles } = useMemo(() => bannerOf(quickActions ?? []), [quickActions]);
  const onTap = useServiceTap();
  if (!quickActions?.length) return null;

  return (
    <OrganismSection sectionTitle={sectionTitle}>
      {actions.length > 0 && <OrgDualBgThumbnailCard items={actions} />}
      <Tiles items={tiles} onTap={onTap} banner={<ContentBanner items={pages} onDestination={follow} />} />
    </OrganismSection>
  );
}
