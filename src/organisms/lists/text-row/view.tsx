import { formattedPath, isBlank } from '@/core/text';
import { BasicButton } from '@/design/buttons/button';
import { useDark } from '@/design/foundation/theme';
import { Icon } from '@/design/pictures/icon';
import { pictureOf } from '@/design/pictures/picture-of';
import { ContentRow } from '@/design/text/content-text';
import { BasicTag } from '@/design/text/tag';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import type { DestinationModel } from '@/entities/destination';
import { openDestination } from '@/navigation/destinations';
import { popTo, popToInFlow, popToRoot } from '@/navigation/navigate';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { OrgContentTextLEntity } from './record';

/** A button that leads back opens nothing: where its page isn't below, it ends on the first one. */
function follow(destination: DestinationModel): void {
  const { popUntilRoot, routeName } = destination;
  const page = formattedPath(routeName ?? '');
  if (!popUntilRoot || !routeName) openDestination(destination);
  else if (!popToInFlow(page) && !popTo(page)) popToRoot();
}

type Props = OrganismProps & { end?: 'button' | 'tag' };

/** A row with a picture and two lines, which may lead on by itself, by a button or both. */
export function OrgContentTextL({ json, end }: Props) {
  useDark();
  const entity = useOrganism(OrgContentTextLEntity, json);
  if (!entity) return null;
  const { title, subTitle, thumbnail, labelButton = '', tag, buttonDestination, detailsDestination } = entity;
  return (
    <OrganismSection>
      <ContentRow
        {...pictureOf(thumbnail)}
        backgroundColor={thumbnail?.backgroundColor}
        subtitle={title}
        title={subTitle}
        verticalMargin="0"
        onTap={detailsDestination && (() => openDestination(detailsDestination))}
        trailing={
          end === 'button' && buttonDestination ? (
            <BasicButton
              buttonType="text"
              buttonColor="secondary"
              label={labelButton}
              iconModel={{ iconPosition: 'right', icon: 'atom_primaryicon_down_outlined-1.svg' }}
              onPressed={() => follow(buttonDestination)}
            />
          ) : end === 'tag' && !isBlank(tag) ? (
            <BasicTag text={tag} color="var(--secondary)" textColor="var(--on-secondary)" />
          ) : (
            detailsDestination && <Icon name="atom_primaryicon_right_outlined-1.svg" />
          )
        }
      />
    </OrganismSection>
  );
}

export const OrgContentTextLButton = (props: OrganismProps) => <OrgContentTextL {...props} end="button" />;
export const OrgContentTextLTag = (props: OrganismProps) => <OrgContentTextL {...props} end="tag" />;
