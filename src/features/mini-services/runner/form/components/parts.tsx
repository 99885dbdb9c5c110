import type { ReactNode } from 'react';
import { Icon } from '@/design/pictures/icon';
import { NetworkPicture } from '@/design/pictures/network-picture';
import styles from './parts.module.css';

/** The room that most components keep around them. */
export const Padded = ({ children, className = '' }: { children: ReactNode; className?: string }) => (
  <div className={`${styles.padded} ${className}`}>{children}</div>
);

export const FieldError = ({ error }: { error?: string }) =>
  error && (
    <p role="alert" className={styles.error}>
      {error}
    </p>
  );

export const ImagePlaceholder = () => (
  <span className={styles.placeholder}>
    <Icon name="atom_primaryicon_missingpicture_outlined.svg" size={32} />
  </span>
);

/** The small picture of a row. */
export const RowPicture = ({ url, isSquare }: { url: string; isSquare?: boolean }) => (
  <span className={styles.picture} data-square={isSquare || undefined}>
    <NetworkPicture url={url} placeholder={<ImagePlaceholder />} />
  </span>
);

/** Scenes name the glyphs of icon fonts: these are the app's own pictures for the names in use. */
const ICONS = new Map(
  Object.entries({
    account_balance: 'atom_secondaryicon_brivonbank_white.svg',
    account_balance_wallet: 'atom_secondaryicon_wallet_filled_white.svg',
    account_circle: 'atom_primaryicon_contact_filled.svg',
    add: 'atom_primaryicon_add_outlined.svg',
    arrow_forward: 'atom_primaryicon_right_filled1.svg',
    attach_money: 'atom_primaryicon_cash_outlined.svg',
    badge: 'atom_secondaryicon_personalinfos.svg',
    business: 'atom_primaryicon_entreprise_outlined.svg',
    calendar_today: 'atom_primaryicon_monthcalendar_outlined.svg',
    call: 'atom_primaryicon_phone.svg',
    cancel: 'atom_primaryicon_close_filled.svg',
    card_giftcard: 'atom_secondaryicon_bonus_filled_white.svg',
    chat: 'atom_primaryicon_assistant_outlined.svg',
    check: 'atom_primaryicon_check_outlined.svg',
    check_circle: 'atom_primaryicon_check_filled.svg',
    close: 'atom_primaryicon_close_outlined.svg',
    confirmation_number: 'atom_primaryicon_ticket_outlined.svg',
    contacts: 'atom_primaryicon_profileinfo_outlined.svg',
    content_copy: 'atom_primaryicon_copy_outlined.svg',
    done: 'atom_primaryicon_check_outlined.svg',
    download: 'atom_primaryicon_download_outlined.svg',
    edit: 'atom_primaryicon_edit_outlined.svg',
    email: 'atom_primaryicon_email_outlined.svg',
    error: 'atom_primaryicon_alert_outlined.svg',
    event: 'atom_primaryicon_monthcalendar_outlined.svg',
    favorite: 'atom_secondaryicon_favorites.svg',
    fingerprint: 'atom_secondaryicon_touchid.svg',
    flight: 'atom_primaryicon_travel_outlined.svg',
    group: 'atom_primaryicon_contacts_outlined.svg',
    help: 'atom_secondaryicon_faq_outlined.svg',
    history: 'atom_secondaryicon_history_white.svg',
    home: 'atom_primaryicon_home_outlined.svg',
    info: 'atom_primaryicon_info_filled.svg',
    language: 'atom_secondaryicon_globe_outlined.svg',
    location_on: 'atom_primaryicon_location_outlined.svg',
    lock: 'atom_secondaryicon_secretcode.svg',
    mail: 'atom_primaryicon_email_outlined.svg',
    notifications: 'atom_primaryicon_notification_outlined.svg',
    payments: 'atom_primaryicon_cash_outlined.svg',
    person: 'atom_primaryicon_contact_outlined.svg',
    phone: 'atom_primaryicon_phone.svg',
    photo_camera: 'atom_primaryicon_camera_outlined.svg',
    place: 'atom_primaryicon_location_outlined.svg',
    qr_code: 'atom_secondaryicon_qrcode_white.svg',
    receipt: 'atom_primaryicon_bill_outlined.svg',
    refresh: 'atom_primaryicon_repeat_outlined.svg',
    remove: 'atom_primaryicon_minimize_outlined.svg',
    search: 'atom_primaryicon_search_outlined.svg',
    send: 'atom_secondaryicon_transfer_filled_white.svg',
    settings: 'atom_primaryicon_setting_outlined.svg',
    share: 'atom_primaryicon_share.svg',
    shopping_bag: 'atom_secondaryicon_purchases.svg',
    shopping_cart: 'atom_secondaryicon_purchases.svg',
    star: 'atom_primaryicon_star_outlined.svg',
    store: 'atom_primaryicon_shop_outlined.svg',
    storefront: 'atom_primaryicon_shop_outlined.svg',
    support_agent: 'atom_primaryicon_assistance_outlined.svg',
    swap_horiz: 'atom_secondaryicon_switch_white.svg',
    warning: 'atom_primaryicon_alert_outlined.svg',
  }),
);

type DiscProps = { name: string; size: number; color: string; background: string };

export function IconDisc({ name, size, color, background }: DiscProps) {
  const picture = ICONS.get(name.replace(/_(rounded|outlined?|sharp)$/, ''));
  return (
    <span className={styles.disc} style={{ background }}>
      <Icon name={picture ?? 'atom_primaryicon_grid_outlined.svg'} size={size} color={color} />
    </span>
  );
}
