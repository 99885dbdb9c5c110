import { isBlank } from '@/core/text';
import { DetailCardBody } from '@/design/cards/detail-card-body';
import { InsightsCardHeader } from '@/design/cards/insights-card-header';
import { BasicThumbnail } from '@/design/pictures/thumbnail';
import { BasicText } from '@/design/text/text';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { OrgRecapEntityItem } from '@/organisms/transactions/recap/record';
import styles from './view.module.css';

/** What a details page is about: the sum, and either its lines or the party it concerns. */
export function OrgDetailHeaderCard({ json }: OrganismProps) {
  const entity = useOrganism(OrgRecapEntityItem, json);
  if (!entity) return null;
  const { title, price, description, items = [], subTitle, subTitle2, thumbnail } = entity;
  const hasBody = items.length > 0 || !isBlank(description?.body);
  const hasParty = !items.length && !(isBlank(subTitle) && isBlank(subTitle2));
  return (
    <OrganismSection>
      <article className={styles.card}>
        {!(isBlank(title) && isBlank(price?.value)) && (
          <InsightsCardHeader
            title={title}
            amount={price?.value}
            currency={price?.currency}
            showDivider={hasBody || hasParty}
          />
        )}
        {hasBody && (
          <DetailCardBody title={description?.title} description={description?.body} items={items} />
        )}
        {hasParty && (
          <div className={styles.party}>
            <BasicThumbnail
              type="imageSquare"
              url={thumbnail?.value}
              asset="atom_secondaryicon_merchant.svg"
            />
            <div>
              <BasicText as="p" textType="titleSmall" text={subTitle} />
              <BasicText as="p" textType="labelMedium" text={subTitle2} color="var(--on-surface-variant)" />
            </div>
          </div>
        )}
      </article>
    </OrganismSection>
  );
}
