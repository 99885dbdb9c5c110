import { ActionResponse, ActionResponseDTO, ResponseUpdateOrg } from '@/entities/actions';
import { jsonMap, vitalOr } from '@/entities/codecs';
import { ExternalSpecificTokenEntity } from '@/entities/external-token';
import type { ActionParams } from '@/entities/structure';
import { call, openToGuests, post, requestId } from './post';
import { sendOnce, sendOnceInTurn } from './send-once';

// The server itself names the paths of these calls. What it has carried out needs no words: its status is a yes.

/** Carries out an action that moves money, each time as a new one, and tells what comes next. */
export const performPayment = ({ path = '', body = {} }: ActionParams) =>
  post(vitalOr(ActionResponseDTO, {}), path, body, { guests: true, headers: requestId() });

/** The same for any other action. */
export const performOnce = ({ path = '', body = {} }: ActionParams) =>
  post(vitalOr(ActionResponseDTO, {}), path, body, { guests: true, send: sendOnce });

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
