import { useEffect, useEffectEvent, useState } from 'react';
import { onCustomerChanged, session } from '@/api/session';
import { track } from '@/core/analytics';
import { mobileNumberOf, type PhoneNumberValue } from '@/core/phone-numbers';
import { formattedPath, isBlank, plainText } from '@/core/text';
import { BasicButton } from '@/design/buttons/button';
import { Tappable } from '@/design/buttons/tappable';
import { BottomSheet } from '@/design/feedback/bottom-sheet';
import { FailedPage } from '@/design/feedback/empty-screen';
import { messenger } from '@/design/feedback/messenger';
import { Skeleton, SkeletonGroup } from '@/design/feedback/skeleton';
import { BasicInput } from '@/design/inputs/input';
import { PhoneNumberInput } from '@/design/inputs/phone-number-input';
import { Icon } from '@/design/pictures/icon';
import { BasicText } from '@/design/text/text';
import { reloadOutdated, showFailureDialog, useSubmission } from '@/engine/submission';
import { useLoaded } from '@/engine/use-loaded';
import type { ActionResponseDTO } from '@/entities/actions';
import { S } from '@/l10n/texts';
import { navigateByName } from '@/navigation/navigate';
import { refreshPage, useRefresh } from '@/navigation/refresh';
import { type PageProps, routeAt } from '@/navigation/routes';
import { Signal } from '@/navigation/signals';
import { each } from '@/organisms/shared/each';
import { meaningOf } from '@/payments/meaning';
import { showResult } from '@/payments/show-result';
import styles from './assistance.module.css';
import { ClaimsFrame } from './assistance-frame';
import {
  type Choices,
  type ClaimTree,
  choose,
  getClaimTree,
  isComplete,
  type OptionValue,
  sendClaim,
  valuesOf,
} from './claim';

interface Draft {
  choices: Choices;
  message: string;
  phone: PhoneNumberValue;
}

/** The claim over which a session has ended. Whoever signs in again finds it as it was, anybody else makes it go. */
let left: (Draft & { msisdn: string; tree: ClaimTree }) | undefined;

onCustomerChanged(() => {
  if (session.msisdn && session.msisdn !== left?.msisdn) left = undefined;
});

export default function CreateClaimPage({ close }: PageProps<'/CreateClaimPagePath'>) {
  const { value, failure, retry } = useLoaded(getClaimTree);
  const [draft] = useState(() => (left?.msisdn === session.msisdn ? left : undefined));
  const tree = draft?.tree ?? value;
  if (tree) return <ClaimForm tree={tree} draft={draft} close={close} />;
  return (
    <ClaimsFrame button={null}>
      {failure ? (
        <FailedPage failure={failure} buttonAction={retry} />
      ) : (
        <SkeletonGroup loading className={styles.form}>
          <Skeleton width="40%" height="var(--org-title-loader-height)" />
          <Skeleton width="70%" height="var(--org-title-loader-height)" />
          {each([1, 2, 3, 4, 5], () => (
            <Skeleton height="var(--input-loader-height)" />
          ))}
        </SkeletonGroup>
      )}
    </ClaimsFrame>
  );
}

function ClaimForm({ tree, draft, close }: { tree: ClaimTree; draft?: Draft; close: () => void }) {
  const [choices, setChoices] = useState<Choices>(draft?.choices ?? new Map());
  const [message, setMessage] = useState(draft?.message ?? '');
  const [phone, setPhone] = useState<PhoneNumberValue>(draft?.phone ?? {});
  const msisdn = useMobileNumber(phone);
  const submit = useSubmission();

  const [writer] = useState(session.msisdn);
  const keepIfSignedOut = useEffectEvent(() => {
    left = session.msisdn === writer ? undefined : { msisdn: writer, tree, choices, message, phone };
  });
  useEffect(() => keepIfSignedOut, []);

  const showAnswer = (answer: ActionResponseDTO) => {
    refreshPage(Signal.claims);
    const path = formattedPath(answer.destination?.routeName ?? '');
    if (routeAt(path)?.accepts?.(answer)) return navigateByName(path, answer);
    if (meaningOf(answer) === 'refused') return void showResult(answer, undefined);
    messenger.showSuccessSnackbar(S.label_claim_sent);
    close();
  };
  const isValid = isComplete(tree, choices) && !isBlank(message) && msisdn !== undefined;
  const send = () =>
    isValid &&
    submit(
      () => sendClaim(choices, message, msisdn),
      showAnswer,
      (failure) => {
        showFailureDialog(S.title_claim_not_sent, failure);
        reloadOutdated(failure, [Signal.claims]);
      },
    );
  useRefresh(Signal.addClaim, ({ tryAgain }) => tryAgain && send());
  const onSendNow = () => {
    track('Claim Send Now Button Clicked', {
      organism_title: 'New claim',
      organism_type: 'org_sticked_buttons',
    });
    void send();
  };

  return (
    <ClaimsFrame
      titleAs="p"
      button={<BasicButton label={S.label_send_now} onPressed={isValid ? onSendNow : undefined} />}
    >
      <div className={styles.form}>
        <div className={styles.heading}>
          <BasicText as="h1" textType="titleCustom1" text={S.label_new_claim} maxLines={1} />
          <BasicText textType="labelMedium" text={S.label_complete_claim_form} maxLines={1} />
        </div>
        {each(tree.levels, (level, index) => (
          <LevelField
            label={level.categoryName}
            event={index ? 'Claim Category Button Clicked' : 'Claim Universe Button Clicked'}
            values={valuesOf(level, tree, choices)}
            chosen={choices.get(level)}
            onChosen={(value) => setChoices(choose(choices, level, value))}
          />
        ))}
        <BasicInput labelText={S.label_claim_message} maxLines={5} value={message} onChanged={setMessage} />
        <PhoneNumberInput
          hintText={S.label_claim_contact_number}
          invalidNumberText={S.label_claim_invalid_number_message}
          value={phone.phoneNumber ?? ''}
          onChanged={(_, typed) => setPhone(typed)}
        />
      </div>
    </ClaimsFrame>
  );
}

/** The number as the server names it, once it is known to be a mobile one. */
function useMobileNumber(phone: PhoneNumberValue): string | undefined {
  const [accepted, setAccepted] = useState<{ phone: PhoneNumberValue; msisdn: string }>();
  useEffect(() => {
    void mobileNumberOf(phone).then(
      (number) => number.isOk() && setAccepted({ phone, msisdn: number.value }),
    );
  }, [phone]);
  return accepted?.phone === phone ? accepted.msisdn : undefined;
}

type FieldProps = {
  label?: string;
  event: string;
  values: OptionValue[];
  chosen?: OptionValue;
  onChosen: (value: OptionValue) => void;
};

function LevelField({ label, event, values, chosen, onChosen }: FieldProps) {
  const [isOpen, setOpen] = useState(false);
  const open = () => {
    track(event, { organism_title: 'organism_title', organism_type: 'org_form_elements' });
    setOpen(true);
  };
  const pick = (value: OptionValue) => {
    onChosen(value);
    setOpen(false);
  };
  return (
    <>
      <BasicInput
        readOnly
        enabled={values.length > 0}
        labelText={`${plainText(label)} *`}
        value={plainText(chosen?.name)}
        suffixIconPath="atom_primaryicon_down_outlined-1.svg"
        onTap={open}
      />
      {isOpen && (
        <BottomSheet title={plainText(label)} onClose={() => setOpen(false)}>
          <div className={styles.values}>
            {each(values, (value) => (
              <Tappable className={styles.value} onTap={() => pick(value)}>
                <BasicText textType="titleSmall" text={value.name} maxLines={2} />
                <Icon name="atom_primaryicon_right_outlined-1.svg" />
              </Tappable>
            ))}
          </div>
        </BottomSheet>
      )}
    </>
  );
}
