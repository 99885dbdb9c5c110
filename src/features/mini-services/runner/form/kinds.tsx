import { text } from '@/entities/codecs';
import { type FormComponent, type Kind, kind } from './component';
import { button, buttonLink } from './components/buttons';
import { carousel } from './components/carousel';
import { checkbox, radioButton } from './components/choices';
import { address, merchantCode, phoneNumber } from './components/contact-rows';
import { datePicker } from './components/date-picker';
import * as display from './components/display';
import { dropdown } from './components/dropdown';
import { input } from './components/input';
import { accountList, iconList, productList } from './components/lists';
import { oneTimeCode } from './components/one-time-code';
import { qrCodeReader, showQrCode } from './components/qr-codes';

const KINDS = new Map<string, Kind>([
  ['text', display.styledText],
  ['o-text', display.themedText],
  ['separator', display.separator],
  ['spacing-block', display.spacingBlock],
  ['flexible-space', display.flexibleSpace],
  ['icon', display.icon],
  ['image', display.image],
  ['html', display.html],
  ['table', display.table],
  ['button', button],
  ['button-link', buttonLink],
  ['checkbox', checkbox],
  ['radiobutton', radioButton],
  ['input', input],
  ['phone-number', phoneNumber],
  ['address', address],
  ['merchant-code', merchantCode],
  ['o-otp', oneTimeCode],
  ['date-picker', datePicker],
  ['dropdown', dropdown],
  ['qr_code_reader', qrCodeReader],
  ['show_qr_code', showQrCode],
  ['o-list-two-line-icon', iconList],
  ['o-list-product', productList],
  ['o-list-two-line-account', accountList],
  ['carousel', carousel],
]);

const unknownKind = kind(text, ({ data }) => <p>{data}</p>);

/** Throws where its data can't be read. A kind that isn't known shows its name. */
export function readComponent({ type, data }: { type: string; data?: unknown }): FormComponent {
  return { type, ...(KINDS.get(type)?.(data) ?? unknownKind(type)) };
}
