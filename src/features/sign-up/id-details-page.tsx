import { BasicButton } from '@/design/buttons/button';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import type { PageProps } from '@/navigation/routes';
import { ChoiceField, DateField, showFirstMistake, TextField } from './fields';
import { documentProperties, personalProperties, trackSignUp } from './sign-up-events';
import { Step } from './step';
import { useSignUp } from './use-sign-up';
import { lacksOptionalDetails } from './validation';

export default function IdDetailsPage({ close }: PageProps<'/SelfSubscriptionMyIdDetailsPagePath'>) {
  const { bloc, form = {}, account, detail, photos } = useSignUp();
  const today = new Date();

  const follow = (choice: 'complete' | 'ignore') => {
    if (choice === 'ignore') {
      navigate('/SelfSubscriptionMyIdTypesPagePath');
      trackSignUp('Ignore And Continue Button Clicked');
      return;
    }
    bloc.onCompleteTheForm();
    trackSignUp('Complete The Form Button Clicked', {
      ...personalProperties(detail),
      ...documentProperties(detail),
    });
    close();
  };

  const goOn = () => {
    if (!bloc.onValidateIdDetails()) return showFirstMistake();
    if (form.navigationDefault !== false) navigate('/SelfSubscriptionSignaturePagePath');
    // Whoever has photographed another document than the operator knows comes back for its number.
    else if (photos.length && photos.every(Boolean)) navigate('/SelfSubscriptionVerifyPicPagePath');
    else if (lacksOptionalDetails(form, detail))
      navigate('/CompleteTheFormPage', account?.limitedWalletBalance, follow);
    else navigate('/SelfSubscriptionMyIdTypesPagePath');
    trackSignUp('Continue ID Details Button Clicked', documentProperties(detail, 'null'));
  };

  return (
    <Step
      title={S.label_id_details}
      subtitle={S.label_my_informations_sub_title}
      footer={<BasicButton label={S.label_continue} onPressed={goOn} />}
    >
      <TextField field="idDetails" label={S.label_num_doc('*')} maxLength={20} isCode capitalizeWords />
      <DateField field="insuranceDate" label={S.label_insurance_date('*')} lastDate={today} />
      <DateField
        field="expirationDate"
        label={S.label_expiration_date('*')}
        initialDate={today}
        lastDate={new Date(today.getFullYear() + 10, 11, 31)}
      />
      <TextField field="placeOfIssueId" label={S.label_place_of_issue} capitalizeWords />
      <ChoiceField
        field="fieldsOfActivity"
        label={S.label_field_of_activity('*')}
        list={account?.customerSupportedActivity ?? []}
      />
      <ChoiceField
        field="incomeLevel"
        label={S.label_income_level('*')}
        list={account?.customerSupportedIncomeLevel ?? []}
      />
      <TextField field="rightsHolder" label={S.label_right_shoulder} capitalizeWords />
    </Step>
  );
}
