import { callPhoneNumber } from '@/core/open-link';
import { trackEvent } from '@/core/track-event';
import { messenger } from '@/design/feedback/messenger';
import { Icon } from '@/design/pictures/icon';
import { pictureOf } from '@/design/pictures/picture-of';
import { MolContentTextL } from '@/design/text/content-text';
import { type OrganismProps, useOrganism } from '@/engine/organisms';
import type { ItemDataCardCover } from '@/entities/cards';
import { isMap } from '@/entities/codecs';
import type { ActionScreen, DestinationModel } from '@/entities/destination';
import { S } from '@/l10n/texts';
import { openDestination } from '@/navigation/destinations';
import { OrgCardCover } from '@/organisms/shared/card-list-record';
import { each } from '@/organisms/shared/each';
import { OrganismSection } from '@/organisms/shared/organism-section';
import { useServerAction } from '@/organisms/shared/use-server-action';
import { shareText } from '@/platform/sharing';

/** What can be done with a service: keep it among the favourites, share it, end it. */
export function OrgListCardLActions({ json }: OrganismProps) {
  const { sectionTitle, items = [] } = useOrganism(OrgCardCover, json) ?? {};
  const act = useDestinationAction();
  if (!items.length) return null;
  return (
    <OrganismSection sectionTitle={sectionTitle}>
      {each(items, (item) => (
        <MolContentTextL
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

/** A question before what can't be taken back. */
function confirm({ confirmDialog = {} }: ActionScreen, proceed: () => void): void {
  const { title, description, primaryButton, secondaryButton } = confirmDialog;
  void messenger.showDialog({
    title,
    description,
    positiveButtonText: primaryButton ?? S.label_confirm,
    positiveCallback: (close) => {
      close();
      proceed();
    },
    negativeButtonText: secondaryButton ?? S.label_cancel,
    negativeCallback: (close) => close(),
  });
}

function share(request: unknown): void {
  const { description = '', link = '' } = isMap(request) ? request : {};
  void shareText([description, link].filter(Boolean).join('\n'), String(description));
}

/** Nothing is sent before the customer has filled in the form. */
const review = ({ path, body }: ActionScreen, form: DestinationModel = {}) =>
  openDestination({
    ...form,
    routeName: form.routeName ?? '/WriteReviewBottomSheetPagePath',
    body: { action: { path, body }, ...form.body },
  });

function useDestinationAction() {
  const actOnServer = useServerAction();
  return ({ action, destinationModel, label }: ItemDataCardCover): void => {
    const { actionName, request } = action?.body ?? {};
    const { track, destinationType, phone } = destinationModel ?? {};
    const send = () => action && actOnServer(action, action.successMessage);
    if (actionName === 'SHARE' && request) share(request);
    else if (actionName === 'UNSUBSCRIPTION' && action) {
      trackEvent(track);
      confirm(action, send);
    } else if (actionName === 'ADD_FAVORITE' || actionName === 'REMOVE_FAVORITE') {
      trackEvent(track);
      send();
    } else if (actionName === 'RATING' && action) review(action, destinationModel);
    else if (destinationType === 'ACTION_CALL') callPhoneNumber(phone ?? '');
    else if (destinationModel) openDestination(destinationModel, { title: label });
  };
}
