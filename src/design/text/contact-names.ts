/** Gives the name under which the customer knows a phone number. */
export type FindContactName = (phoneNumber: string) => string | undefined;

const PHONE_NUMBER = /\+?\d[\d\s.()-]{4,}\d/g;

/** "Transfer to 07 08 09 10 11" as "Transfer to Awa": each number that belongs to a contact gives way to the name. */
export const withContactNames = (text: string, findContactName: FindContactName): string =>
  text.replace(PHONE_NUMBER, (number) => findContactName(number) || number);
