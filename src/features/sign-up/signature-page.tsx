import { useRef, useState } from 'react';
import type SignaturePad from 'signature_pad';
import { session } from '@/api/session';
import { BasicButton } from '@/design/buttons/button';
import { Spoken } from '@/design/text/spoken';
import { S } from '@/l10n/texts';
import { OrgSignature } from '@/organisms/controls/signature/signature';
import { trackSignUp } from './sign-up-events';
import { Explanation, Notice, SecondButton, Step } from './step';
import styles from './step.module.css';
import { TermsAgreement } from './terms';
import { useSignUp } from './use-sign-up';

export default function SignaturePage() {
  const { bloc, detail, signature, agreedCondition, isCreating, createCustomer } = useSignUp();
  const pad = useRef<SignaturePad>(null);
  const [isSigned, setIsSigned] = useState(Boolean(signature));
  const { name, familyName } = detail.identity;

  const keep = (signature: string) => {
    bloc.setSignature(signature);
    setIsSigned(true);
  };
  const confirm = () => {
    createCustomer();
    trackSignUp('Confirm Signature Button Clicked');
  };
  const erase = () => {
    pad.current?.clear();
    setIsSigned(false);
    bloc.setSignature(undefined);
    bloc.agreeTermsAndConditions(false);
    trackSignUp('Delete Signature Button Clicked');
  };

  const footer = (
    <>
      <TermsAgreement />
      <BasicButton label={S.label_confirm} onPressed={isSigned && agreedCondition ? confirm : undefined} />
      <SecondButton label={S.label_delete} onPressed={erase} />
    </>
  );
  return (
    <Step footer={!isCreating && footer}>
      {/* Only hidden meanwhile: after a failure the signature is still there. */}
      <div className={styles.signature} hidden={isCreating}>
        <OrgSignature
          title={S.label_sign_contract}
          // The operator may ask for neither name.
          signer={[name, familyName].filter(Boolean).join(' ') || String(session.msisdn)}
          signature={signature}
          onSigned={keep}
          pad={pad}
        />
        <div role="status">{isSigned && <Spoken>{S.label_signed}</Spoken>}</div>
      </div>
      {isCreating && (
        <div className={styles.waiting}>
          <Notice illustration="org_illustration_waiting.svg" title={S.label_waiting}>
            <Explanation text={S.label_waiting_description} />
          </Notice>
        </div>
      )}
    </Step>
  );
}
