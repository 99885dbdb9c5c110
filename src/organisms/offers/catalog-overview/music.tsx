import { BasicIconButton } from '@/design/buttons/icon-button';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { S } from '@/l10n/texts';
import { OrgCardCover } from '@/organisms/shared/card-list-record';
import { CardStack } from '@/organisms/shared/card-stack';
import { CardDescriptionBasic } from '@/organisms/shared/cards/card-description-basic';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { playMedia } from '@/organisms/shared/play-media';
import { tapOn } from '@/organisms/shared/taps';

/** Recordings to listen to. */
export function OrgCardDescriptionMusic({ json }: OrganismProps) {
  const { sectionTitle, items = [] } = useOrganism(OrgCardCover, json) ?? {};
  if (!items.length) return null;
  return (
    <OrganismSection sectionTitle={sectionTitle}>
      <CardStack items={items}>
        {({ title, subTitle, thumbnail, audio, destinationModel }) => (
          <CardDescriptionBasic
            title={title}
            subTitle={subTitle}
            imageUrl={thumbnail?.value}
            onTap={tapOn({ destinationModel }, title)}
            trailing={
              audio?.type === 'AUDIO' && (
                <BasicIconButton
                  iconButtonType="outlined"
                  icon="atom_primaryicon_play_filled.svg"
                  label={`${S.title_label_tag_play} ${title ?? ''}`}
                  onPressed={destinationModel && (() => playMedia(audio, thumbnail))}
                />
              )
            }
          />
        )}
      </CardStack>
    </OrganismSection>
  );
}
