import { useCallback, useId, useState } from 'react';
import { track } from '@/core/analytics';
import { settings } from '@/core/settings';
import { isBlank } from '@/core/text';
import { BasicButton } from '@/design/buttons/button';
import { PageButtons } from '@/design/buttons/page-buttons';
import { DefaultLoading } from '@/design/feedback/default-loading';
import { FailedPage } from '@/design/feedback/empty-screen';
import { messenger } from '@/design/feedback/messenger';
import { BasicInput } from '@/design/inputs/input';
import { MainAppBar } from '@/design/page/main-app-bar';
import { CommonScaffold } from '@/design/page/page-frame';
import { Icon } from '@/design/pictures/icon';
import { BasicText } from '@/design/text/text';
import { reloadOutdated, showFailure, useSubmission } from '@/engine/submission';
import { useLoaded } from '@/engine/use-loaded';
import { S } from '@/l10n/texts';
import { goBack } from '@/navigation/navigate';
import { refreshPage } from '@/navigation/refresh';
import { pagesOnTop } from '@/navigation/router/router';
import type { PageProps } from '@/navigation/routes';
import { SHOWING_SUBSCRIPTIONS } from '@/navigation/signals';
import { each } from '@/organisms/shared/each';
import styles from './pages.module.css';
import { getReasonsData, type ReasonsData, submitReason } from './unsubscribe';

const LONGEST_COMMENT = 350;

/** On a small phone, the box would open behind the buttons. */
const bringIntoView = (box: HTMLElement | null) => void box?.scrollIntoView({ block: 'nearest' });

export default function UnsubscribeServicePage({ data, close }: PageProps<'/UnsubscribeServicePagePath'>) {
  const { value, failure, retry } = useLoaded(useCallback(() => getReasonsData(data.body), [data.body]));
  if (value) return <Reasons screen={value} close={close} />;
  return (
    <CommonScaffold appBar={<MainAppBar />}>
      {failure ? <FailedPage failure={failure} buttonAction={retry} /> : <DefaultLoading />}
    </CommonScaffold>
  );
}

function Reasons({ screen, close }: { screen: ReasonsData; close: () => void }) {
  const { thumbnail, title, subTitle, reasons = [], buttonPrimary, buttonSecondary } = screen;
  const [choice, setChoice] = useState({ index: -1, comment: '' });
  const submit = useSubmission();
  const group = useId();
  const { comment } = choice;
  const chosen = reasons[choice.index];
  const action = buttonPrimary?.action;

  const unsubscribe =
    action && chosen && !(chosen.isInput && isBlank(comment))
      ? () =>
          submit(
            () => submitReason(action, chosen, comment),
            () => {
              const message = S.label_success_feedback_unsubscribe;
              messenger.showSnackbar({ message, sign: 'success', closable: true });
              for (const page of SHOWING_SUBSCRIPTIONS) refreshPage(page, { refresh: true });
              close();
              // The service's options, from which the customer has come, offer what is done.
              if (pagesOnTop().includes('/ServiceActionsBottomSheetPagePath')) goBack();
            },
            (failure) => {
              showFailure(failure);
              reloadOutdated(failure, SHOWING_SUBSCRIPTIONS);
            },
          )
      : undefined;
  const leave = () => {
    track('Prefer Not To Say Button Clicked', {
      organism_title: 'Unsubscribe',
      organism_type: 'org_sticked_buttons',
      tenant_id: settings.tenantId,
    });
    close();
  };

  return (
    <CommonScaffold
      appBar={<MainAppBar />}
      hideKeyboardOnTap
      bottomNavigationBar={
        <PageButtons>
          <BasicButton label={buttonPrimary?.label ?? ''} onPressed={unsubscribe} />
          <BasicButton
            buttonType="text"
            buttonColor="secondary"
            label={buttonSecondary?.label ?? ''}
            onPressed={leave}
          />
        </PageButtons>
      }
    >
      <div className={styles.question}>
        <Icon
          name={
            (thumbnail?.type === 'LOCAL' && thumbnail.value) ||
            'atom_illustration_unsubscribe_marketplace.svg'
          }
          size={140}
        />
        <BasicText as="h1" textType="titleCustom1" text={title} maxLines={2} />
        <BasicText as="p" textType="labelMedium" text={subTitle} maxLines={2} />
      </div>
      <fieldset className={styles.reasons} aria-label={S.label_reason}>
        {each(reasons, ({ reason, isInput }, index) => (
          <>
            <label className={styles.reason}>
              <BasicText textType="titleSmall" text={reason} maxLines={2} />
              <input
                type="radio"
                name={group}
                checked={index === choice.index}
                onChange={() => setChoice({ index, comment: '' })}
              />
            </label>
            {isInput && index === choice.index && (
              <div ref={bringIntoView} className={styles.comment}>
                <BasicInput
                  labelText={S.label_type_reason}
                  hintText={S.label_type_reason}
                  value={comment}
                  onChanged={(typed) => setChoice({ index, comment: typed })}
                  inputFormatters={[(typed) => typed.slice(0, LONGEST_COMMENT)]}
                  maxLines={4}
                />
                <BasicText
                  textType="bodySmall"
                  text={S.label_enter_characters(comment.length)}
                  maxLines={1}
                />
              </div>
            )}
          </>
        ))}
      </fieldset>
    </CommonScaffold>
  );
}
