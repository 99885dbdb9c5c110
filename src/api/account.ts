import * as z from 'zod/mini';
import type { Outcome } from '@/core/failures';
import { asksQuietly, http } from '@/core/http-client';
import { type JsonMap, jsonMap, opt, wholeNumber } from '@/entities/codecs';
import { UserInf } from '@/entities/user';
import { call, post } from './post';
import { endSession, session } from './session';

export const getUserInf = () => post(UserInf, '/user-info', {});

/** For what the gateway answers itself, once the backend has told it who the customer is. */
export async function askGateway<Schema extends z.ZodMiniType>(schema: Schema, path: string, body?: object) {
  const isQuiet = asksQuietly();
  const answer = await call(schema, {
    method: 'POST',
    path: location.origin + path,
    headers: session.token ? { authorization: `Bearer ${session.token}` } : {},
    body,
  });
  const isExpired = answer.isErr() && answer.error.type === 'remote' && answer.error.httpStatus === 401;
  // The session ends only when the backend itself says so.
  if (isExpired && !isQuiet) await getUserInf();
  return answer;
}

/** The operator writes to its customers too. */
export const updateLanguage = (lang: string) =>
  http.send({ method: 'POST', path: '/update-language', body: { lang } });

/** Tells the server who has just joined, in case somebody invited them. */
export const checkReferral = (body: JsonMap) => post(jsonMap, '/cashinReferral', body);

export const TransactionsNumberDTO = z.object({ transactionsNumber: opt(wholeNumber) });

/** How many transactions still wait for an answer. */
export const pendingTransactionsCounter = async (): Promise<Outcome<number>> =>
  (await post(TransactionsNumberDTO, '/pending-transactions-histories/count', {})).map(
    ({ transactionsNumber = 0 }) => transactionsNumber,
  );

/** Signs out at once, whatever the server says to it: it has often ended the session already, or can't be reached. */
export function logout(): Promise<void> {
  // It takes the token along before that is forgotten.
  void http.send({ method: 'POST', path: '/logout', body: { refreshToken: session.refreshToken } });
  return endSession();
}
