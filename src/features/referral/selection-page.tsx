import { useEffect } from 'react';
import { messageOf } from '@/api/error-messages';
import type { Outcome } from '@/core/failures';
import { initialsOf } from '@/core/names';
import { isBlank } from '@/core/text';
import { useCubit } from '@/core/use-cubit';
import { BasicButton } from '@/design/buttons/button';
import { PageButtons } from '@/design/buttons/page-buttons';
import { ContactCard } from '@/design/cards/contact-card';
import { messenger } from '@/design/feedback/messenger';
import { SectionHeader } from '@/design/layout/section-header';
import { CommonScaffold } from '@/design/page/page-frame';
import { Icon } from '@/design/pictures/icon';
import { BasicText } from '@/design/text/text';
import { showFailureDialog, useSubmission } from '@/engine/submission';
import type { ActionResponseDTO } from '@/entities/actions';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import type { PageProps } from '@/navigation/routes';
import { meaningOf } from '@/payments/meaning';
import { showResult } from '@/payments/show-result';
import { useFlow } from '@/templates/flow-shell';
import { ReferralBloc, type ReferralResponseDto, sendReferral } from './referral-bloc';
import styles from './selection-page.module.css';

const pickContact = () => navigate('/ReferralContactSelectPagePath');

export default function ReferralSelectionPage({ data: { body } }: PageProps<'/ReferralSelectionPagePath'>) {
  const flow = useFlow(ReferralBloc);
  const { contacts, max, action, failure, refusal } = useCubit(flow, (state) => state);
  useEffect(() => void flow.getDataPage(body), [flow, body]);
  const confirm = useConfirmation(flow);

  return (
    <CommonScaffold
      bottomNavigationBar={
        <PageButtons>
          {failure && (
            <div className={styles.failure} role="alert">
              <div>
                <BasicText textType="labelLarge" text={S.title_referral_not_loaded} color="var(--error)" />
                <BasicText textType="labelMedium" text={messageOf(failure, S.error_general)} />
              </div>
              <BasicButton
                buttonType="text"
                buttonColor="secondary"
                label={S.label_btn_try_again}
                onPressed={() => messenger.cover(flow.getDataPage(body), 'hides')}
              />
            </div>
          )}
          {refusal && (
            <div role="alert">
              <BasicText textType="labelMedium" text={refusal} color="var(--error)" />
            </div>
          )}
          <BasicButton label={S.label_confirm} onPressed={action && contacts.length ? confirm : undefined} />
        </PageButtons>
      }
    >
      <div className={styles.page}>
        <div className={styles.invitation}>
          <Icon name="atom_illustration_referal_myline.svg" size={140} />
          <BasicText as="h2" textType="titleCustom1" text={S.label_title_referral_empty} maxLines={2} />
          <BasicText as="p" textType="labelMedium" text={S.label_sub_title_referral_empty} maxLines={3} />
        </div>
        {contacts.length ? (
          <SectionHeader
            title={S.label_numbers_selected}
            subtitle={`${contacts.length}${S.label_max(max)}`}
            actionLabel={S.label_add}
            actionIcon="atom_primaryicon_add_outlined-2.svg"
            onAction={contacts.length < max ? pickContact : undefined}
          />
        ) : (
          <BasicButton
            buttonType="outlined"
            buttonColor="secondary"
            label={S.label_select_number}
            iconModel={{ iconPosition: 'left', icon: 'icon_button.svg' }}
            onPressed={pickContact}
          />
        )}
        {contacts.map(({ name = '', phone: [number = ''], isReferral }) => (
          <ContactCard
            key={number}
            name={name}
            number={number}
            letters={initialsOf(name)}
            tag={isReferral ? 'error' : 'defaultCard'}
            onRemove={() => flow.removeContact(number)}
          />
        ))}
      </div>
    </CommonScaffold>
  );
}

/** Sends the invitations, and does once what each answer asks for. */
function useConfirmation(flow: ReferralBloc): () => void {
  const submit = useSubmission();
  const send = (request: () => Promise<Outcome<ReferralResponseDto>>) =>
    void submit(request, follow, (failure) => showFailureDialog(S.title_referral_not_sent, failure));

  function follow(response: ReferralResponseDto): void {
    const { message, subscriptionResponse: answer = {} } = response;
    if (answer.showConfirmDialog) void ask(answer);
    else if (meaningOf(answer) === 'refused') flow.refuse(response);
    else {
      void showResult(answer, isBlank(message) ? S.label_success : message);
      flow.resetContacts();
    }
  }

  async function ask({ screenData, dialogConfirmAction }: ActionResponseDTO): Promise<void> {
    const goesOn = await messenger.showDialog<true>({
      title: screenData?.title,
      description: screenData?.description,
      negativeButtonText: S.label_cancel,
      positiveButtonText: dialogConfirmAction && S.label_continue,
      positiveCallback: (close) => close(true),
    });
    if (goesOn && dialogConfirmAction) send(() => sendReferral(dialogConfirmAction));
  }

  return () => send(() => flow.confirm());
}
