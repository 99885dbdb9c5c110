import fontFile from '@fontsource/material-icons/files/material-icons-latin-400-normal.woff2';
import { useEffect, useState } from 'react';
import { Icon } from '@/design/pictures/icon';
import styles from './icon-disc.module.css';

/** Scenes name the glyphs of an icon font. For these the app has pictures of its own. */
const PICTURES = new Map(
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

let font: Promise<unknown> | undefined;

/** The font is fetched when a scene first names another glyph, and again after a failure. */
async function loadFont(): Promise<void> {
  font ??= new FontFace('Material Icons', `url(${fontFile})`).load().then((face) => document.fonts.add(face));
  await font.catch((error) => {
    font = undefined;
    throw error;
  });
}

/** A name that the font has no glyph for stays a word, wider than one em. */
async function hasGlyph(name: string): Promise<boolean> {
  await loadFont();
  const canvas = document.createElement('canvas').getContext('2d');
  if (!canvas) return false;
  canvas.font = '20px "Material Icons"';
  return Math.round(canvas.measureText(name).width) === 20;
}

type GlyphProps = { name: string; size: number; color: string };

function FontGlyph({ name, size, color }: GlyphProps) {
  const [isKnown, setKnown] = useState<boolean>();
  useEffect(() => {
    hasGlyph(name).then(setKnown, () => setKnown(false));
  }, [name]);
  if (isKnown === false) return <Icon name="atom_primaryicon_grid_outlined.svg" size={size} color={color} />;
  const style = { fontSize: `calc(${size} * var(--w))`, color };
  return <span aria-hidden="true" className={styles.glyph} data-name={isKnown && name} style={style} />;
}

export function IconDisc({ name, background, ...look }: GlyphProps & { background: string }) {
  const glyph = name.replace(/_(rounded|outlined?|sharp)$/, '');
  const picture = PICTURES.get(glyph);
  return (
    <span className={styles.disc} style={{ background }}>
      {picture ? <Icon name={picture} {...look} /> : <FontGlyph name={glyph} {...look} />}
    </span>
  );
}
