import { useEffect, useRef } from 'react';
import { track } from '@/core/analytics';
import { useCubit, useOwnCubit } from '@/core/use-cubit';
import { Icon } from '@/design/pictures/icon';
import { QrCode } from '@/design/pictures/qr-code';
import { BasicText } from '@/design/text/text';
import type { JsonMap } from '@/entities/codecs';
import { S } from '@/l10n/texts';
import { navigate } from '@/navigation/navigate';
import { whileSeen } from '@/platform/while-seen';
import { PaymentCode } from './payment-code';
import styles from './payment-code-tile.module.css';

const CLICKED = { organism_title: 'My wallet', organism_type: 'org_card_s_balance' };

/** The customer's own payment code, small. A tap shows it large, beside the scanner. */
export function PaymentCodeTile({ body }: { body?: JsonMap }) {
  const holder = useOwnCubit(() => new PaymentCode(body));
  const { code, status } = useCubit(holder, (state) => state);
  const tile = useRef<HTMLButtonElement>(null);
  useEffect(() => (tile.current ? whileSeen(tile.current, holder.keepFresh) : undefined), [holder]);

  const onTap = () => {
    navigate('/QrCodeDynamicWithTogglePagePath');
    track('Pay Merchant Button Clicked', CLICKED);
  };
  return (
    <button ref={tile} type="button" className={styles.tile} onClick={onTap}>
      <span className={styles.code}>
        {status === 'ready' ? (
          <QrCode text={code} label={S.label_my_qr_code} />
        ) : (
          <Icon name="atom_specialicon_qrcode.svg" size={64} />
        )}
      </span>
      <BasicText textType="labelSmall" text={S.label_Scan_and_pay} textAlign="center" maxLines={2} />
    </button>
  );
}
