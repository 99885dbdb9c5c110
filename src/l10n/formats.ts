import { language } from './texts';

/** The language's own forms, always with the digits 0 to 9. */
const locale = () => `${language()}-u-nu-latn`;

/** 1234.5 as "1,234.5", in French "1 234,5". At most three decimals. */
export const formatNumber = (value: number): string => new Intl.NumberFormat(locale()).format(value);
