import { track } from '@/core/analytics';
import type { CustomerDetail } from '@/entities/customer-record';
import type { Detail } from './form-definition';

export const trackSignUp = (name: string, properties?: object): void =>
  track(name, { organism_title: 'My wallet', organism_type: 'org_sticked_buttons', ...properties });

/** What an event says of a civility or a date that is missing: some events have the word for it. */
type Missing = null | 'null';

const moment = (day: string | undefined, missing: Missing) => (day ? `${day} 00:00:00.000` : missing);

export const personalProperties = ({ identity, birth, job, address }: Detail, missing: Missing = null) => ({
  gender: identity.gender ? `GenderType.${identity.gender}` : missing,
  first_name: identity.familyName ?? null,
  last_name: identity.name ?? null,
  birth_date: moment(birth.birthDate, missing),
  current_profession: job.activityField ?? null,
  city_residence: address.city ?? address.cityOfResidence ?? null,
});

export const documentProperties = ({ document, job }: CustomerDetail, missing: Missing = null) => ({
  id_number: document.number ?? null,
  issuance_date: moment(document.creationDate, missing),
  expiration_date: moment(document.expirationDate, missing),
  place_issue: document.creationPlace ?? null,
  field_activity: job.activityField ?? null,
  income_level: job.incomeLevel ?? null,
});
