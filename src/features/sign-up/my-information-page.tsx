import { getGenders } from '@/api/customer-record';
import { inOperatorsLetters } from '@/core/names';
import { BasicButton } from '@/design/buttons/button';
import { FailedPage } from '@/design/feedback/empty-screen';
import { Skeleton } from '@/design/feedback/skeleton';
import { BasicInput } from '@/design/inputs/input';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import { ChoiceField, DateField, SearchField, showFirstMistake, TextField } from './fields';
import { personalProperties, trackSignUp } from './sign-up-events';
import { SecondButton, Step } from './step';
import { TermsAgreement } from './terms';
import { useSignUp } from './use-sign-up';
import { lastBirthDate } from './validation';

const NAME = { capitalizeWords: true, inputFormatters: [inOperatorsLetters] };
const DIGITS = [(text: string) => text.replace(/\D/g, '')];

export default function MyInformationPage() {
  const { bloc, form, account, accountFailure, detail } = useSignUp();
  if (!form || accountFailure) return <FailedPage failure={accountFailure} buttonAction={bloc.load} />;
  const header = {
    title: S.label_my_informations,
    // The short form only shows what is known.
    subtitle: bloc.isTelco ? undefined : S.label_my_informations_sub_title,
  };
  if (!account) {
    return (
      <Step {...header}>
        {[...'12345678'].map((row) => (
          <Skeleton key={row} height="var(--input-loader-height)" radius="var(--input-radius)" />
        ))}
      </Step>
    );
  }

  const goOn = () => {
    if (!bloc.onValidate()) showFirstMistake();
    else if (form.navigationDefault === false) navigate('/SelfSubscriptionMyIdDetailsPagePath');
    else navigate('/SelfSubscriptionMyIdTypesPagePath');
    trackSignUp('Continue Self Subscription Button Clicked', personalProperties(detail));
  };
  const { show, disabled, required } = form.idDetails ?? {};
  return (
    <Step
      {...header}
      footer={
        bloc.isTelco ? <FooterSelfSubscription /> : <BasicButton label={S.label_continue} onPressed={goOn} />
      }
    >
      <ChoiceField field="gender" label={S.label_gender} list={getGenders()} />
      <TextField field="firstname" label={S.label_first_name} autoComplete="family-name" {...NAME} />
      <TextField field="lastname" label={S.label_last_name} autoComplete="given-name" {...NAME} />
      {show && disabled && (
        <BasicInput
          labelText={S.label_num_doc(required ? '*' : '')}
          value={detail.document.number ?? ''}
          enabled={false}
        />
      )}
      <DateField field="birthdate" label={S.label_date_form} lastDate={lastBirthDate()} />
      <SearchField
        field="nationalities"
        label={S.label_nationality}
        list={account.customerSupportedNationality}
      />
      <TextField field="cityOfBirth" label={S.label_birth_place} maxLength={45} capitalizeWords />
      <TextField field="cityOfResidence" label={S.label_city_of_residence} />
      <TextField field="address" label={S.label_address} autoComplete="street-address" />
      <TextField
        field="postalCode"
        label={S.label_code_postal}
        keyboardType="numeric"
        inputFormatters={DIGITS}
      />
      <TextField field="district" label={S.label_district} />
      <TextField field="city" label={S.label_city} autoComplete="address-level2" />
      <SearchField field="country" label={S.label_country} list={account.customerSupportedCountry} />
    </Step>
  );
}

function FooterSelfSubscription() {
  const { agreedCondition, createCustomer } = useSignUp();
  return (
    <>
      <TermsAgreement />
      <BasicButton label={S.label_confirm} onPressed={agreedCondition ? createCustomer : undefined} />
      <SecondButton
        label={S.label_reject}
        onPressed={() => navigate('/SelfSubscriptionContinueToTheBranchPagePath')}
      />
    </>
  );
}
