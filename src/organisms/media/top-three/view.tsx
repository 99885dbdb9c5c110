import { CardThumbnail } from '@/design/pictures/card-thumbnail';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { OrgCardCover } from '@/organisms/shared/card-list-record';
import { each } from '@/organisms/shared/each';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { tapOn } from '@/organisms/shared/taps';
import styles from './view.module.css';

/** The best of a kind side by side, in the server's order. */
export function OrgTop3Card({ json }: OrganismProps) {
  const { sectionTitle, items = [] } = useOrganism(OrgCardCover, json) ?? {};
  if (!items.length) return null;
  return (
    <OrganismSection sectionTitle={sectionTitle} wide>
      <div className={styles.row}>
        {each(items, (item) => (
          <CardThumbnail
            url={item.thumbnail?.value}
            placeholder="atom_specialicon_missedimg.svg"
            title={item.title}
            subtitle={item.subTitle}
            onTap={tapOn(item, item.label)}
          />
        ))}
      </div>
    </OrganismSection>
  );
}
