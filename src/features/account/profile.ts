import { err, ok } from 'neverthrow';
import { getUserInf } from '@/api/account';
import { updateUserInfo } from '@/api/actions';
import { read } from '@/api/post';
import { remember, session } from '@/api/session';
import { track } from '@/core/analytics';
import { type Outcome, ParseException } from '@/core/failures';
import { isBlank } from '@/core/text';
import type { JsonMap } from '@/entities/codecs';
import { UserInf } from '@/entities/user';

export const AVATARS = [
  'atom_avatar_female_1.svg',
  'atom_avatar_female_2.svg',
  'atom_avatar_female_3.svg',
  'atom_avatar_male_1.svg',
  'atom_avatar_male_2.svg',
  'atom_avatar_male_3.svg',
];

export const displayName = ({ name, username = '' }: UserInf) => (isBlank(name) ? username : name);

/** What the collector learns of a profile. A picture that isn't among the six is -1. */
export const eventOf = ({ msisdn = '', avatar }: UserInf, organism_type: string) => ({
  organism_title: 'My informations',
  organism_type,
  username: msisdn,
  avatar_id: AVATARS.indexOf(avatar),
});

/** Makes the whole app follow the server's profile. An answer that names nobody would blank it: that is a failure. */
async function adopt(asked: Promise<Outcome<UserInf>>): Promise<Outcome<UserInf>> {
  const owner = session.msisdn;
  const answer = await asked;
  if (answer.isErr()) return answer;
  const profile = answer.value;
  const { msisdn, username, name, email, avatar } = profile;
  if ([msisdn, username, name].every(isBlank)) return err(new ParseException('an empty profile'));
  // The customer may have signed out meanwhile.
  if (owner === session.msisdn) {
    await remember({
      user: { ...session.user, userName: username, email, avatar, name: displayName(profile) },
    });
  }
  return ok(profile);
}

export async function loadProfile(): Promise<Outcome<UserInf>> {
  const answer = await adopt(getUserInf());
  if (answer.isOk()) track('Profile Updated', eventOf(answer.value, 'org_form_elements'));
  return answer;
}

const SENT = ['username', 'birthdate', 'userAddress', 'email', 'avatar', 'name'] as const;

/**
 * The number, the language and the consent are never sent back, nor what neither the server nor the customer has filled
 * in. A name of blanks alone would be shown as none.
 */
export function saveProfile(
  saved: UserInf,
  changes: Pick<UserInf, 'name' | 'avatar'>,
): Promise<Outcome<UserInf>> {
  const profile = { ...saved, ...changes, name: changes.name.trim() };
  const sent = SENT.filter((field) => !isBlank(profile[field]) || !isBlank(saved[field]));
  const edited = Object.fromEntries(sent.map((field) => [field, profile[field]]));
  // What the answer leaves out is as it was sent.
  const merge = (answer: JsonMap) => {
    const named = Object.entries(answer).filter(([, value]) => value !== null);
    return read(UserInf, { ...profile, ...Object.fromEntries(named) });
  };
  const save = async () => {
    const answer = await updateUserInfo(edited);
    if (answer.isErr() || Object.keys(answer.value).length) return answer.andThen(merge);
    // An answer that names nothing doesn't say whether it was saved.
    return (await getUserInf()).andThen((kept) =>
      (['name', 'avatar'] as const).some(
        (field) => saved[field] !== profile[field] && kept[field] === saved[field],
      )
        ? err(new ParseException('a profile that has stayed as it was'))
        : ok(kept),
    );
  };
  return adopt(save());
}
