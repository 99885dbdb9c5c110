import { useEffect, useRef, useState } from 'react';
import type SignaturePad from 'signature_pad';
import { BasicButton } from '@/design/buttons/button';
import { S } from '@/l10n/texts';
import { OrgSignature } from '@/organisms/controls/signature/signature';
import { trackSignUp } from './sign-up-events';
import { Explanation, Notice, SecondButton, Step } from './step';
import styles from './step.module.css';
import { TermsAgreement } from './terms';
import { useSignUp } from './use-sign-up';

export default function SignaturePage() {
  const { bloc, agreedCondition, isCreating, createCustomer } = useSignUp();
  const pad = useRef<SignaturePad>(null);
  const [isSigned, setIsSigned] = useState(false);

  useEffect(() => {
    const drawing = pad.current;
    if (!drawing) return;
    // Whoever reads the contract must see the ink, on any ground.
    drawing.backgroundColor = 'white';
    drawing.clear();
    const keep = () => {
      bloc.setSignature(drawing.toDataURL());
      setIsSigned(true);
    };
    drawing.addEventListener('endStroke', keep);
    return () => drawing.removeEventListener('endStroke', keep);
  }, [bloc]);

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
        <OrgSignature title={S.label_sign_contract} pad={pad} />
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
