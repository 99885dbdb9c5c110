import type { ActionResponseDTO } from '@/entities/actions';
import type { AccessTo } from '@/entities/destination';
import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import type { Accepts } from './routes';

const isObject = (given: unknown): given is object => typeof given === 'object' && given !== null;

const isArguments = (given: unknown): given is ArgumentsDataScreen =>
  isObject(given) && !('destination' in given || 'subscriptionStatus' in given || 'screenData' in given);

const isAnswer = (given: unknown): given is ActionResponseDTO => isObject(given) && !('routeName' in given);

type Reads<Data> = (given: unknown) => { data: Data } | undefined;

/** What a path can be opened with by name, for whoever has what it needs. */
function openTo(need?: AccessTo) {
  const as = <Data>(read: Reads<Data>): Accepts<Data> =>
    Object.assign((given: unknown) => read(given), { need });
  const only = <Data>(is: (given: unknown) => given is Data) =>
    as((given) => (is(given) ? { data: given } : undefined));
  return {
    /** In a way of its own. */
    as,
    /** Opens whatever comes with the name, and passes none of it on. */
    nothing: as(() => ({ data: undefined })),
    /** What a destination or a link brings. */
    args: only(isArguments),
    /** What a payment brings. */
    answer: only(isAnswer),
    text: only((given) => typeof given === 'string'),
    flag: only((given) => typeof given === 'boolean'),

    /** Opens without data where it is given none, or another kind. */
    optional: <Data>(kind: Accepts<Data>) =>
      as<Data | undefined>((given) => kind(given) ?? { data: undefined }),

    /** For a page whose data is read from a destination's arguments. Where `read` finds none, nothing opens. */
    fromArgs: <Data>(read: (args: ArgumentsDataScreen) => Data | undefined) =>
      as((given) => {
        const data = isArguments(given) ? read(given) : undefined;
        return data === undefined ? undefined : { data };
      }),
  };
}

/** Guests too, unless the server says otherwise: by the tag of a short link, or by a destination's own rule. */
export const anyone = openTo();
/** Whoever is signed in: the page does without a line and a wallet, or says itself what is missing. */
export const customers = openTo('');
export const walletCustomers = openTo('WALLET');
export const lineCustomers = openTo('LINE');
