import { useMemo } from 'react';
import { generateExternSpecificToken } from '@/api/actions';
import { isBlank } from '@/core/text';
import { MolContentBanner } from '@/design/cards/content-banner';
import { messenger } from '@/design/feedback/messenger';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { useSubmission } from '@/engine/submission';
import type { ItemDataCardCover } from '@/entities/cards';
import type { DestinationModel } from '@/entities/destination';
import { S } from '@/l10n/texts';
import { openDestination } from '@/navigation/destinations';
import { openBrowserTab } from '@/navigation/links/browser-tab';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { bannerOf } from './banner-rule';
import { OrgDualBgThumbnailCard } from './dual-bg-thumbnail-card';
import { OrgQuickActionsEntity } from './record';
import { Tiles } from './tiles';

const follow = (destination: DestinationModel, title?: string) => openDestination(destination, { title });

/** After a long wait the browser wants another tap before it opens a partner's page. */
function openPartner(accessLink: string): void {
  if (openBrowserTab(accessLink)) return;
  void messenger.showDialog({
    description: S.label_popup_blocked,
    positiveButtonText: S.label_open_in_browser,
    positiveCallback: (close) => {
      close();
      openBrowserTab(accessLink);
    },
  });
}

/** Services on tiles around a banner that moves on by itself. */
export function OrgQuickActionsBig({ json }: OrganismProps) {
  const { sectionTitle, quickActions, actions = [] } = useOrganism(OrgQuickActionsEntity, json) ?? {};
  const { pages, tiles } = useMemo(() => bannerOf(quickActions ?? []), [quickActions]);
  const submit = useSubmission();
  if (!quickActions?.length) return null;

  const onTap = ({ generateSpecificToken, action, destinationModel, label }: ItemDataCardCover) => {
    if (generateSpecificToken && action) {
      void submit(
        () => generateExternSpecificToken({ path: action.path }),
        ({ accessLink }) => isBlank(accessLink) || openPartner(accessLink),
      );
    } else if (destinationModel) follow(destinationModel, label);
  };
  return (
    <OrganismSection sectionTitle={sectionTitle}>
      {actions.length > 0 && <OrgDualBgThumbnailCard items={actions} />}
      <Tiles items={tiles} onTap={onTap} banner={<MolContentBanner items={pages} onDestination={follow} />} />
    </OrganismSection>
  );
}
