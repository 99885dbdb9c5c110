import type { Customer } from '../kit/kit';

/**
 * The people of the sandbox. Any other valid number that signs in becomes a new customer without a wallet; one that
 * begins with 05 has no line of ours either.
 */
const seeds = (): Customer[] => [
  {
    msisdn: '2250707070707',
    firstName: 'Awa',
    lastName: 'Koné',
    language: 'fr',
    secretCode: '2580',
    hasLine: true,
  },
  {
    msisdn: '2250708080808',
    firstName: 'Yasmine',
    lastName: 'Haddad',
    language: 'ar',
    secretCode: '1379',
    hasLine: true,
  },
  {
    msisdn: '2250505050505',
    firstName: 'Fatou',
    lastName: 'Traoré',
    language: 'fr',
    secretCode: '4682',
    hasLine: false,
  },
  {
    msisdn: '2250709090909',
    firstName: 'Serge',
    lastName: 'Yao',
    language: 'fr',
    barred: 'BR_200_200-USER_BARRED',
    hasLine: true,
  },
];

const byNumber = new Map<string, Customer>();

const shared = new Map<() => unknown, unknown>();

/** Like a `slice`, but one for all customers and guests: `const stock = sharedSlice(() => ({ left: 3 }))`. */
export const sharedSlice =
  <State>(seed: () => State) =>
  (): State => {
    if (!shared.has(seed)) shared.set(seed, seed());
    return shared.get(seed) as State;
  };

/** Every slice begins anew with them. */
export function resetCustomers(): void {
  shared.clear();
  byNumber.clear();
  for (const customer of seeds()) byNumber.set(customer.msisdn, customer);
}
resetCustomers();

export const findCustomer = (msisdn: string) => byNumber.get(msisdn.replace(/\D/g, ''));

export function findOrAddCustomer(number: string): Customer {
  const msisdn = number.replace(/\D/g, '');
  let customer = byNumber.get(msisdn);
  if (!customer) {
    customer = { msisdn, firstName: '', lastName: '', language: 'fr', hasLine: !msisdn.startsWith('22505') };
    byNumber.set(msisdn, customer);
  }
  return customer;
}
