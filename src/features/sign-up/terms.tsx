import { useId } from 'react';
import { CommonAppBar } from '@/design/page/page-frame';
import { SafeHtml } from '@/design/text/safe-html';
import type { SelfSubscriptionEntity } from '@/entities/customer-record';
import { language, S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import type { PageProps } from '@/navigation/routes';
import { LineWithLink, Step } from './step';
import styles from './step.module.css';
import { useSignUp } from './use-sign-up';

export function openTerms(account: SelfSubscriptionEntity | undefined): void {
  const all = account?.termsAndCondition?.content ?? [];
  // Some servers write "fr_FR" or "FR".
  const terms = all.find(({ isoCode }) => isoCode?.slice(0, 2).toLowerCase() === language()) ?? all[0];
  if (terms) navigate('/SelfSubscriptionTermsPage', terms.value ?? '');
}

export function TermsAgreement() {
  const { bloc, account, agreedCondition } = useSignUp();
  const id = useId();
  return (
    <div className={styles.agreement}>
      <input
        id={id}
        type="checkbox"
        aria-label={`${S.label_agree_terms} ${S.label_terms_and_conditions}`}
        checked={agreedCondition}
        onChange={({ target }) => bloc.agreeTermsAndConditions(target.checked)}
      />
      <LineWithLink
        text={<label htmlFor={id}>{S.label_agree_terms}</label>}
        link={S.label_terms_and_conditions}
        onTap={() => openTerms(account)}
      />
    </div>
  );
}

export default function TermsPage({ data }: PageProps<'/SelfSubscriptionTermsPage'>) {
  return (
    <Step appBar={<CommonAppBar leadingButton title={S.label_terms_and_conditions} />}>
      <SafeHtml html={data} />
    </Step>
  );
}
