import { BannerStrip } from '@/design/layout/banner-strip';
import type { OrganismProps } from '@/engine/organisms';
import { loadsItself, useBlockData } from '@/engine/use-block-data';
import { Tiles } from '@/organisms/controls/quick-actions/tiles';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { tapOn } from '@/organisms/shared/taps';
import { useServiceTap } from '@/organisms/shared/use-service-tap';
import styles from './banner-actions.module.css';
import { OrgHorizBannerActionsEntity } from './record';
import { OrgHorizBannerActionsLoader } from './skeleton';

const PLAN = loadsItself(OrgHorizBannerActionsEntity);

/** Banners that move on by themselves, over services of ours and of partners. */
export function OrgHorizBannerActions({ json }: OrganismProps) {
  const { entity, isAsking, hasFailed } = useBlockData(OrgHorizBannerActionsEntity, json, PLAN);
  const onTap = useServiceTap();
  if (isAsking) return <OrgHorizBannerActionsLoader />;
  if (hasFailed || !entity) return null;

  const { sectionTitle, seeAll, banners = [], quickActions = [], actions = [] } = entity;
  const actionTiles = actions.map(({ thumbnail, label, molButton }) => {
    const { generateSpecificToken, action, destinationModel } = molButton ?? {};
    return { thumbnail, label: label?.text, generateSpecificToken, action, destinationModel };
  });
  return (
    <OrganismSection
      sectionTitle={sectionTitle}
      seeAll={seeAll}
      seeAllIcon={seeAll?.contentTitle ?? 'atom_primaryicon_sort_outlined.svg'}
    >
      <div className={styles.parts}>
        {banners.length > 0 && (
          <BannerStrip
            height="var(--content-banner-height)"
            banners={banners.map(({ thumbnail, label, molButton }) => ({
              url: thumbnail?.value,
              label: label?.text,
              onTap: tapOn(molButton ?? {}, label?.text),
            }))}
          />
        )}
        {quickActions.length > 0 && <Tiles items={quickActions} onTap={onTap} />}
        {actionTiles.length > 0 && <Tiles items={actionTiles} onTap={onTap} />}
      </div>
    </OrganismSection>
  );
}
