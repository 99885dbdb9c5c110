import { post } from '@/api/post';
import { callPhoneNumber } from '@/core/open-link';
import { plainText } from '@/core/text';
import { trackEvent } from '@/core/track-event';
import { messenger } from '@/design/feedback/messenger';
import { Icon } from '@/design/pictures/icon';
import { pictureOf } from '@/design/pictures/picture-of';
import { ContentRow } from '@/design/text/content-text';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import { useCheck } from '@/engine/submission';
import type { ItemDataCardCover } from '@/entities/cards';
import { isMap } from '@/entities/codecs';
import type { ActionScreen } from '@/entities/destination';
import { S } from '@/l10n/texts';
import { openDestination } from '@/navigation/destinations';
import { navigate } from '@/navigation/navigate';
import { SHOWING_SUBSCRIPTIONS, Signal } from '@/navigation/signals';
import { OrgRatingReviewEntity, reviewsAbout } from '@/organisms/offers/reviews/record';
import { OrgCardCover } from '@/organisms/shared/card-list-record';
import { each } from '@/organisms/shared/each';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { useRowAction } from '@/organisms/shared/use-server-action';
import { canShare, shareText } from '@/platform/sharing';

/** What can be done with a service: keep it among the favourites, share it, end it. */
export function OrgListCardLActions({ json }: OrganismProps) {
  const { sectionTitle, items: all = [] } = useOrganism(OrgCardCover, json) ?? {};
  const items = all.filter(({ action }) => action?.body?.actionName !== 'SHARE' || canShare());
  const act = useDestinationAction();
  if (!items.length) return null;
  return (
    <OrganismSection sectionTitle={sectionTitle}>
      {each(items, (item) => (
        <ContentRow
          title={item.label}
          subtitle={item.subTitle}
          {...pictureOf(item.thumbnail)}
          trailing={<Icon name="atom_primaryicon_right_outlined-1.svg" />}
          showDivider
          onTap={item.action || item.destinationModel ? () => act(item) : undefined}
        />
      ))}
    </OrganismSection>
  );
}

function confirmUnsubscribing(proceed: () => void): void {
  void messenger.showDialog({
    title: S.title_unsubscribe,
    description: S.description_unsubscribe,
    positiveButtonText: S.label_confirm,
    positiveCallback: (close) => {
      close();
      proceed();
    },
    negativeButtonText: S.label_cancel,
  });
}

function share(request: unknown): void {
  const { description, link } = isMap(request) ? request : {};
  const [about, address] = [description, link].map((text) => plainText(text as string | undefined));
  void shareText([about, address].filter(Boolean).join('\n'), about ?? '');
}

const readReviews = ({ path = '', body }: ActionScreen) =>
  post(OrgRatingReviewEntity, path, body, { guests: true });

function showReviews(reviews: OrgRatingReviewEntity, { body = {} }: ActionScreen): void {
  if (reviews.section1) navigate('/AllRatingReviewPagePath', reviewsAbout(body, reviews));
  else messenger.showSnackbar({ message: S.label_empty_reviews });
}

function useDestinationAction() {
  const act = useRowAction();
  const submit = useCheck();
  return ({ action, destinationModel, label }: ItemDataCardCover): void => {
    const { actionName, request } = action?.body ?? {};
    const { track, destinationType, phone } = destinationModel ?? {};
    if (actionName === 'SHARE' && request) share(request);
    else if (action && actionName === 'UNSUBSCRIPTION') {
      trackEvent(track);
      confirmUnsubscribing(() => act(action, S.label_success_unsubscribe, SHOWING_SUBSCRIPTIONS));
    } else if (action && (actionName === 'ADD_FAVORITE' || actionName === 'REMOVE_FAVORITE')) {
      trackEvent(track);
      // The next tap does the opposite, and the list behind has a row more or less.
      act(action, undefined, [Signal.serviceDetail, Signal.myFavorites]);
    } else if (action && actionName === 'RATING') {
      void submit(
        () => readReviews(action),
        (reviews) => showReviews(reviews, action),
      );
    } else if (destinationType === 'ACTION_CALL') callPhoneNumber(phone ?? '');
    else if (destinationModel) openDestination(destinationModel, { title: label });
  };
}
