import { err, ok } from 'neverthrow';
import * as z from 'zod/mini';
import { type Outcome, RemoteException } from '@/core/failures';
import { isBlank } from '@/core/text';
import { ActionResponse, ActionResponseDTO, ResponseUpdateOrg } from '@/entities/actions';
import { type JsonMap, jsonMap, vitalOr } from '@/entities/codecs';
import { ExternalSpecificTokenEntity } from '@/entities/external-token';
import type { ActionParams } from '@/entities/structure';
import { call, openToGuests, post, read, requestId } from './post';
import { sendOnce, sendOnceInTurn } from './send-once';

/** An answer with a status of success may say itself that nothing was done, and why. */
export function unlessRefused(said: unknown): Outcome<unknown> {
  const { successful, code: businessCode, message, screenDataFailure, screenData } = Object(said);
  if (String(successful) !== 'false') return ok(said);
  const screens = [screenDataFailure, screenData].flatMap((screen) => [screen?.description, screen?.title]);
  const reason = [message, ...screens].find((text) => typeof text === 'string' && !isBlank(text));
  const serverError = { message: reason, ...(typeof businessCode === 'string' && { businessCode }) };
  return err(new RemoteException('serverDefined', { fate: 'refused', serverError, responseData: said }));
}

type Request = [path: string, body: unknown, options?: Parameters<typeof post>[3]];

/** Has the server do something. What it has carried out needs no words: its status is a yes. */
export const perform = async <Schema extends z.ZodMiniType>(
  schema: Schema,
  ...request: Request
): Promise<Outcome<z.output<Schema>>> =>
  (await post(z.unknown(), ...request)).andThen(unlessRefused).andThen((said) => read(schema, said));

/** The same for an answer that is followed: the page or the question that it leads to tells a refusal better. */
const performAndFollow = async (...request: Request): Promise<Outcome<ActionResponseDTO>> =>
  (await post(z.unknown(), ...request)).andThen((said) => {
    const next = read(vitalOr(ActionResponseDTO, {}), said);
    const { destination, showConfirmDialog } = next.unwrapOr<ActionResponseDTO>({});
    return destination?.routeName || showConfirmDialog ? next : unlessRefused(said).andThen(() => next);
  });

/** Changes these fields of the profile. The answer names those that the server has, only some of them, or none. */
export const updateUserInfo = (changes: JsonMap) => perform(vitalOr(jsonMap, {}), '/edit-user-info', changes);

// The server itself names the paths of these calls.

/** Carries out an action that moves money, each time as a new one, and tells what comes next. */
export const performPayment = ({ path = '', body = {} }: ActionParams) =>
  performAndFollow(path, body, { guests: true, headers: requestId() });

/** The same for any other action. */
export const performOnce = ({ path = '', body = {} }: ActionParams) =>
  performAndFollow(path, body, { guests: true, send: sendOnce });

/** The same for the button of a block, whose answer has another form. Guests send it to the same path. */
export const performButtonAction = ({ path = '', body = {} }: ActionParams) =>
  post(vitalOr(ActionResponse, {}), path, body, { send: sendOnceInTurn });

/** New data for one block of a page. */
export const fetchBlocks = ({ path = '', body = {} }: ActionParams) =>
  post(ResponseUpdateOrg, path, body, { guests: true });

export const updateData = ({ path = '', body }: ActionParams) => post(jsonMap, path, body, { guests: true });

/** What opens a partner's service. */
export const generateExternSpecificToken = ({ path = '' }: ActionParams) =>
  call(ExternalSpecificTokenEntity, { method: 'GET', path: openToGuests(path) });

/** The token that a destination's page needs: `access_token` in the answer. */
export const generateExternSpecificTokenPost = ({ path = '' }: ActionParams) =>
  post(jsonMap, path, undefined, { guests: true });
