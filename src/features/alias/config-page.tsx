import { useRef } from 'react';
import { performOnce } from '@/api/actions';
import { getGenders } from '@/api/customer-record';
import { session } from '@/api/session';
import type { AppException } from '@/core/failures';
import { useCubit } from '@/core/use-cubit';
import { useReadableNumber } from '@/core/use-readable-number';
import { BasicButton } from '@/design/buttons/button';
import { PageButtons } from '@/design/buttons/page-buttons';
import { InformationCard } from '@/design/cards/information-card';
import { DefaultLoading } from '@/design/feedback/default-loading';
import { FailedPage } from '@/design/feedback/empty-screen';
import { ChoiceList } from '@/design/inputs/choice-list';
import { DropdownInput } from '@/design/inputs/dropdown-input';
import { BasicInput } from '@/design/inputs/input';
import { ReferenceInput } from '@/design/inputs/reference-input';
import { SectionHeader } from '@/design/layout/section-header';
import { CommonAppBarSliver, CommonScaffold } from '@/design/page/page-frame';
import { showFailureDialog, useSubmission } from '@/engine/submission';
import type { GenderType, SelfSubscriptionEntity } from '@/entities/customer-record';
import { S } from '@/l10n/texts';
import { navigate, popToRoot } from '@/navigation/navigate';
import { meaningOf } from '@/payments/meaning';
import { showResult } from '@/payments/show-result';
import { useFlow } from '@/templates/flow-shell';
import styles from './config-page.module.css';
import { type AliasType, type RequiredField, ServicePiBloc } from './service-pi-bloc';

/** A field whose list is empty isn't shown. */
const listsOf = (account: SelfSubscriptionEntity) => ({
  nationality: account.customerSupportedNationality,
  countryOfResidence: account.customerSupportedCountry,
  identificationDocType: account.customerSupportedDocument,
  identificationDocNum: undefined,
});

export default function ServicePiConfigPage() {
  const flow = useFlow(ServicePiBloc);
  const { actionScreen, account, failure, aliasType } = useCubit(flow, (state) => state);
  const submit = useSubmission();
  const number = useReadableNumber(session.msisdn);
  const form = useRef<HTMLDivElement>(null);
  if (failure) return <FailedPage failure={failure} buttonAction={flow.load} />;
  if (!(actionScreen && account)) return <DefaultLoading />;

  const showFirstMark = () =>
    form.current?.querySelector('[aria-invalid=true]')?.scrollIntoView({ block: 'center' });
  const registerNumber = () => {
    const body = {
      showTitle: false,
      subTitle: S.label_enter_secret_code,
      description: S.label_confirm_alias_number(number),
    };
    // The form closes too: the next tap would register the same again.
    navigate('/VerifySecretCodePagePath', { action: flow.action, body }, popToRoot);
  };
  const fail = (failure?: AppException) => showFailureDialog(S.title_alias_not_created, failure);
  const registerAddress = () => {
    flow.check();
    const { missing, action } = flow;
    if (missing.some((field) => listsOf(account)[field]?.length === 0)) return fail();
    // The marks may be out of sight; they are drawn with the next frame.
    if (missing.length) return requestAnimationFrame(showFirstMark);
    return submit(
      () => performOnce(action),
      (answer) => {
        // Where no page follows, the next tap would register the same again.
        if (!answer.destination?.routeName && meaningOf(answer) !== 'refused') popToRoot();
        void showResult(answer, S.label_success);
      },
      fail,
    );
  };
  return (
    <CommonScaffold
      hideKeyboardOnTap
      bottomNavigationBar={
        <PageButtons>
          {aliasType === 'PHONE' && <InformationCard text={S.label_message_otp} />}
          <BasicButton
            label={S.label_btn_next}
            onPressed={aliasType && (aliasType === 'PHONE' ? registerNumber : registerAddress)}
          />
        </PageButtons>
      }
    >
      <CommonAppBarSliver title={S.label_title_config_alias} />
      <div className={styles.title}>
        <SectionHeader title={S.title_choose_alias} />
      </div>
      <ChoiceList<AliasType>
        label={S.title_choose_alias}
        choices={[
          { value: 'ADDRESS', title: S.title_payment_adress, icon: 'atom_primaryicon_receipt_filled.svg' },
          {
            value: 'PHONE',
            title: S.label_number,
            subtitle: number,
            icon: 'atom_primaryicon_phone.svg',
          },
        ]}
        chosen={aliasType}
        onChoose={flow.selectItem}
      />
      <div ref={form} className={styles.form}>
        <IdentityForm key={aliasType} flow={flow} account={account} />
      </div>
    </CommonScaffold>
  );
}

function IdentityForm({ flow, account }: { flow: ServicePiBloc; account: SelfSubscriptionEntity }) {
  const { aliasType, isChecked } = useCubit(flow, (state) => state);
  const { identity, missing } = flow;
  const enabled = aliasType === 'ADDRESS';
  const lists = listsOf(account);
  const errorOf = (field: RequiredField) =>
    isChecked && missing.includes(field) ? S.required_input : undefined;
  const reference = (field: 'nationality' | 'countryOfResidence', label: (mark: string) => string) =>
    lists[field].length > 0 && (
      <ReferenceInput
        list={lists[field]}
        labelText={label('*')}
        hintText={label('')}
        errorText={errorOf(field)}
        enabled={enabled}
        value={identity[field] ?? ''}
        onChanged={(id = '') => flow.enter({ [field]: id })}
      />
    );
  return (
    <>
      <SectionHeader
        title={S.title_form_service_pi}
        subtitle={enabled ? S.sub_title_form_service_pi : undefined}
        subtitleMaxLines={2}
      />
      {reference('nationality', S.label_nationality)}
      {reference('countryOfResidence', S.label_residence_country)}
      <DropdownInput
        labelText={S.label_gender('*')}
        items={getGenders().map(({ id, name }) => ({ value: id, label: name }))}
        selectedValue={identity.gender}
        onChanged={enabled ? (gender) => flow.enter({ gender: gender as GenderType }) : undefined}
      />
      {lists.identificationDocType.length > 0 && (
        <DropdownInput
          labelText={S.label_type_cin('*')}
          errorText={errorOf('identificationDocType')}
          items={lists.identificationDocType.map(({ id = '', description = ' ' }) => ({
            value: id,
            label: description,
          }))}
          selectedValue={identity.identificationDocType}
          onChanged={enabled ? (identificationDocType) => flow.enter({ identificationDocType }) : undefined}
        />
      )}
      <BasicInput
        isCode
        labelText={S.label_num_cin}
        hintText={S.label_num_cin}
        errorText={errorOf('identificationDocNum')}
        enabled={enabled}
        maxLength={40}
        value={identity.identificationDocNum ?? ''}
        onChanged={(identificationDocNum) => flow.enter({ identificationDocNum })}
      />
    </>
  );
}
