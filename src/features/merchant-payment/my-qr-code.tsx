import { useEffect, useRef } from 'react';
import { useSession } from '@/app-state/use-session';
import { useCubit, useOwnCubit } from '@/core/use-cubit';
import { useReadableNumber } from '@/core/use-readable-number';
import { BasicButton } from '@/design/buttons/button';
import { DefaultLoading } from '@/design/feedback/default-loading';
import { QrCode } from '@/design/pictures/qr-code';
import { BasicText } from '@/design/text/text';
import { S } from '@/l10n/texts';
import { PaymentCode } from '@/payments/payment-code/payment-code';
import { whileSeen } from '@/platform/while-seen';
import styles from './my-qr-code.module.css';

/** Whoever scans the code can see whom they pay. */
function Owner() {
  const name = useSession(({ user }) => user?.name) ?? '';
  const number = useReadableNumber(useSession(({ msisdn }) => msisdn) ?? '');
  return (
    <div className={styles.owner}>
      <BasicText as="p" textType="titleCustom1" text={/^\d+$/.test(name) ? '' : name} color="#fff" />
      <BasicText as="p" textType="titleSmall" text={number} color="#fff" />
      <BasicText as="p" textType="bodySmall" text={S.label_my_qr_code_use} color="#ccc" />
    </div>
  );
}

/** For a page with `MyQrCode`: the code is there before its tab is shown, and stays while another one is. */
export function useMyQrCode(): PaymentCode {
  const holder = useOwnCubit(() => new PaymentCode());
  useEffect(() => void holder.renew(), [holder]);
  return holder;
}

/** The customer's own payment code, for somebody else's scanner. */
export function MyQrCode({ holder }: { holder: PaymentCode }) {
  const { code, status } = useCubit(holder, (state) => state);
  const panel = useRef<HTMLDivElement>(null);
  useEffect(() => (panel.current ? whileSeen(panel.current, holder.keepFresh) : undefined), [holder]);

  return (
    <div ref={panel} className={styles.panel}>
      <div className={styles.card}>
        <div className={styles.code}>
          {status === 'ready' && <QrCode text={code} label={S.label_my_qr_code} />}
          {status === 'loading' && <DefaultLoading color="transparent" />}
          {status === 'failed' && (
            <BasicButton
              buttonType="text"
              label={S.label_btn_try_again}
              iconModel={{ iconPosition: 'left', icon: 'atom_primaryicon_repeat_outlined.svg' }}
              onPressed={holder.renew}
            />
          )}
        </div>
      </div>
      <Owner />
    </div>
  );
}
