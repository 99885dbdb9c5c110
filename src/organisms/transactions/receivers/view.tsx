import { isBlank } from '@/core/text';
import { Grid } from '@/design/layout/grid';
import { PersonPicture } from '@/design/pictures/person-picture';
import { BasicRichText, BasicText } from '@/design/text/text';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { S } from '@/l10n/texts';
import { OrgCardCover } from '@/organisms/shared/card-list-record';
import { each } from '@/organisms/shared/each';
import styles from './view.module.css';

/** To whom the money goes, and how many there may be. */
export function OrgThumbnailsCarousel({ json }: OrganismProps) {
  const { items = [], max = 5 } = useOrganism(OrgCardCover, json) ?? {};
  if (!items.length) return null;
  return (
    <section className={styles.panel}>
      <BasicText textType="titleCustom1" text={S.label_receivers} as="h2" />
      <BasicRichText
        textType="labelMedium"
        text={String(items.length)}
        color="var(--on-surface)"
        secondTextType="labelMedium"
        secondText={S.label_max(String(max))}
        secondColor="var(--on-surface-variant)"
      />
      <Grid columns={5} itemHeight="0px" rowGap="8px">
        {each(items, ({ thumbnail, label }) => (
          <PersonPicture letters={isBlank(thumbnail?.value) ? '#' : thumbnail?.value} label={label} />
        ))}
      </Grid>
    </section>
  );
}
