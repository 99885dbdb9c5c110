import * as z from 'zod/mini';
import { log } from '@/core/log';
import { mapLink, openLink } from '@/core/open-link';
import { messenger } from '@/design/feedback/messenger';
import { Icon } from '@/design/pictures/icon';
import { text } from '@/entities/codecs';
import { useStep } from '../../step-context';
import { kind } from '../component';
import styles from './rows.module.css';

type Props = { icon: string; label: string; value: string; onTap: () => void };

const ContactRow = ({ icon, label, value, onTap }: Props) => (
  <button type="button" className={styles.row} onClick={onTap}>
    <Icon name={icon} color="currentColor" />
    <span className={styles.texts}>
      <span className={styles.detail}>{label}</span> <span className={styles.value}>{value}</span>
    </span>
  </button>
);

export const phoneNumber = kind(z.object({ phone_number: text }), function ComponentPhoneNumber({ data }) {
  return (
    <ContactRow
      icon="atom_primaryicon_phone.svg"
      label={useStep().T.phone}
      value={data.phone_number}
      onTap={() => openLink(`tel:${encodeURIComponent(data.phone_number.replaceAll(' ', ''))}`)}
    />
  );
});

export const address = kind(z.object({ address: text }), function ComponentAddress({ data }) {
  return (
    <ContactRow
      icon="atom_primaryicon_location_outlined.svg"
      label={useStep().T.address}
      value={data.address}
      onTap={() => openLink(mapLink(data.address))}
    />
  );
});

export const merchantCode = kind(z.object({ merchant_code: text }), function ComponentMerchantCode({ data }) {
  const { T } = useStep();
  const copy = () =>
    navigator.clipboard.writeText(data.merchant_code).then(
      () => messenger.showSnackbar({ message: T.merchantCodeCopied, sign: 'success', duration: 1500 }),
      (error) => log.error('clipboard', error),
    );
  return (
    <ContactRow
      icon="atom_primaryicon_shop_outlined.svg"
      label={T.merchantCode}
      value={data.merchant_code}
      onTap={copy}
    />
  );
});
