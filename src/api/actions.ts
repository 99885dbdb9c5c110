import { err } from 'neverthrow';
import * as z from 'zod/mini';
import { type Outcome, RemoteException } from '@/core/failures';
import { ActionResponse, ActionResponseDTO, ResponseUpdateOrg } from '@/entities/actions';
import { type JsonMap, jsonMap, vitalOr } from '@/entities/codecs';
import { ExternalSpecificTokenEntity } from '@/entities/external-token';
import type { ActionParams } from '@/entities/structure';
import { call, openToGuests, post, read, requestId } from './post';
import { sendOnce, sendOnceInTurn } from './send-once';

/**
 * Has the server do something. What it has carried out needs no words: its status is a yes, unless the answer itself
 * says that nothing was done. A page or a question that it leads to tells that better.
 */
export async function perform<Schema extends z.ZodMiniType>(
  schema: Schema,
  ...request: [path: string, body: unknown, options?: Parameters<typeof post>[3]]
): Promise<Outcome<z.output<Schema>>> {
  const answer = await post(z.unknown(), ...request);
  return answer.andThen((said): Outcome<z.output<Schema>> => {
    const { successful, destinationModel, showConfirmDialog, screenData, message } = Object(said);
    if (String(successful) !== 'false' || destinationModel || showConfirmDialog) return read(schema, said);
    const reason = [message, screenData?.description, screenData?.title].find(
      (text) => typeof text === 'string',
    );
    return err(new RemoteException('serverDefined', { fate: 'refused', serverError: { message: reason } }));
  });
}

/** Changes these fields of the profile. The answer names those that the server has, only some of them, or none. */
export const updateUserInfo = (changes: JsonMap) => perform(vitalOr(jsonMap, {}), '/edit-user-info', changes);

// The server itself names the paths of these calls.

/** Carries out an action that moves money, each time as a new one, and tells what comes next. */
export const performPayment = ({ path = '', body = {} }: ActionParams) =>
  perform(vitalOr(ActionResponseDTO, {}), path, body, { guests: true, headers: requestId() });

/** The same for any other action. */
export const performOnce = ({ path = '', body = {} }: ActionParams) =>
  perform(vitalOr(ActionResponseDTO, {}), path, body, { guests: true, send: sendOnce });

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
