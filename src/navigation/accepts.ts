import type { ActionResponseDTO } from '@/entities/actions';
import type { ArgumentsDataScreen } from '@/entities/screen-arguments';
import type { Accepts } from './routes';

const isObject = (given: unknown): given is object => typeof given === 'object' && given !== null;

const isArguments = (given: unknown): given is ArgumentsDataScreen =>
  isObject(given) && !('destination' in given || 'subscriptionStatus' in given || 'screenData' in given);

const isAnswer = (given: unknown): given is ActionResponseDTO => isObject(given) && !('routeName' in given);

const only =
  <Data>(is: (given: unknown) => given is Data): Accepts<Data> =>
  (given) =>
    is(given) ? { data: given } : undefined;

/** What a path can be opened with by name. A destination or a link brings `args`, a payment its `answer`. */
export const accepts = {
  /** Opens whatever comes with the name, and passes none of it on. */
  nothing: () => ({ data: undefined }),
  args: only(isArguments),
  answer: only(isAnswer),
  text: only((given) => typeof given === 'string'),
  flag: only((given) => typeof given === 'boolean'),

  /** Opens without data where it is given none, or another kind. */
  optional:
    <Data>(kind: Accepts<Data>): Accepts<Data | undefined> =>
    (given) =>
      kind(given) ?? { data: undefined },

  /** For a page whose data is read from a destination's arguments. Where `read` finds none, nothing opens. */
  fromArgs:
    <Data>(read: (args: ArgumentsDataScreen) => Data | undefined): Accepts<Data> =>
    (given) => {
      const data = isArguments(given) ? read(given) : undefined;
      return data === undefined ? undefined : { data };
    },
};
