import { callPhoneNumber, openLink } from '@/core/open-link';
import { isBlank } from '@/core/text';
import { trackEvent } from '@/core/track-event';
import { BasicButton } from '@/design/buttons/button';
import { BasicText } from '@/design/text/text';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import type { Thumbnail } from '@/entities/thumbnail';
import { goBack } from '@/navigation/navigate';
import { refreshPage } from '@/navigation/refresh';
import { Signal } from '@/navigation/signals';
import { directionsTo, StickedButtonWithTitleEntity } from './record';
import styles from './view.module.css';

const iconOf = (thumbnail: Thumbnail | undefined) =>
  ({ iconPosition: 'left', icon: thumbnail?.value }) as const;

/** A place, with the way there and its number. */
export function OrgStickedButtonsWithTitle({ json }: OrganismProps) {
  const entity = useOrganism(StickedButtonWithTitleEntity, json);
  if (!entity) return null;
  const { title, subTitle1 = '', subTitle2 = '', destinationItineraryModel, destinationCallModel } = entity;

  const { location, track: wayTrack } = destinationItineraryModel?.destinationModel ?? {};
  const hasPlace = !isBlank(location?.lat) && !isBlank(location?.lon);
  const showWay = () => {
    trackEvent(wayTrack);
    openLink(directionsTo(location ?? {}));
    refreshPage(Signal.shopLocator, { body: location });
    goBack();
  };
  const { destinationType, phone = '', track: callTrack } = destinationCallModel?.destinationModel ?? {};
  const canCall = destinationType === 'ACTION_CALL' && !isBlank(phone);
  const call = () => {
    trackEvent(callTrack);
    callPhoneNumber(phone);
  };
  return (
    <section className={styles.place}>
      <BasicText as="h1" textType="titleCustom1" text={title} />
      <BasicText textType="labelMedium" text={`${subTitle1} ${subTitle2}`.trim()} color="var(--on-surface)" />
      <div className={styles.buttons}>
        {hasPlace && (
          <BasicButton
            buttonType="outlined"
            buttonColor="secondary"
            label={destinationItineraryModel?.label ?? ''}
            iconModel={iconOf(destinationItineraryModel?.thumbnail)}
            onPressed={showWay}
          />
        )}
        {canCall && (
          <BasicButton
            label={destinationCallModel?.label ?? ''}
            iconModel={iconOf(destinationCallModel?.thumbnail)}
            onPressed={call}
          />
        )}
      </div>
    </section>
  );
}
