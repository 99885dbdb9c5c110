import * as z from 'zod/mini';
import type { AppException, Fate } from '@/core/failures';
import { text } from '@/entities/codecs';

/** The status with which the engine refuses a step. */
export const ENGINE_ERROR = 442;

export const ResponseError = z.object({ error: z.object({ message: text, code: z.int() }) });

/** From code 1 on. */
const NAMES = [
  'FooterLanguageError',
  'FooterNotFoundError',
  'ReservedVariableError',
  'InvalidCommandError',
  'OpenSessionError',
  'NotInAnActiveSessionError',
  'SessionTimeoutError',
  'ServiceNotDefinedError',
  'ServiceDoNotHaveAccessError',
  'InternalError',
  'TemplateParsingError',
  'MaxLoopSameNodeError',
  'HTTPProxyError',
  'HTTPError',
  'InitLanguageError',
  'InitGlobalVariableError',
  'ResumingSessionError',
  'RetrieveSessionError',
  'GoPreviousNotAllowed',
  'UnmarshalError',
  'InvalidMSISDNError',
  'InvalidVersionMajorError',
  'InvalidVersionMinorError',
  'InvalidVersionPatchError',
  'TryToRunUINodeAfterEndOfService',
  'UnableToReadBody',
  'HTTPRemoteServerReplyBadCertificateError',
  'HTTPRemoteServerClaimCertificateError',
  'HTTPCertificateSignedByUnknownAuthorityError',
  'InitFromQRError',
  'ServiceNotCompatibleError',
  'InconsistentMSISDNHeaderError',
  'MissingMSISDNHeaderError',
  'InitFromHttpEndpointError',
  'ExpectedVariablesNotPresentError',
  'TryingToDisplayVariableNotAuthorizedError',
  'InputDataError',
  'MaxLoopSameRevisionError',
  'MaxLoopScheduleRoutineError',
  'ExpirationOfServiceExecutionTimeError',
  'VariableNameWithBracketError',
  'WrapGenericError',
  'GetPresignedUrlError',
  'FormInvalidError',
  'UserInputExceededMaxSizeError',
  'FirstUSSDNodeNotFoundError',
  'InvalidContextIndexError',
  'ExceedMongoDBMaximumSizeError',
  'HTTPReadResponseBodyFailedError',
];

const nameOf = (code = 0) => NAMES[code - 1] ?? 'Unknown error';

/** With these it refuses an answer before it does anything with it. */
const BEFORE_ACTING = [
  'NotInAnActiveSessionError',
  'SessionTimeoutError',
  'ServiceNotDefinedError',
  'ServiceDoNotHaveAccessError',
  'RetrieveSessionError',
  'UnableToReadBody',
  'FormInvalidError',
  'UserInputExceededMaxSizeError',
];

/** Nothing where it wasn't the engine that has refused. */
export const engineErrorOf = (failure: AppException) =>
  failure.type === 'remote' && failure.httpStatus === ENGINE_ERROR
    ? nameOf(failure.serverError?.code)
    : undefined;

/** Only so does the engine refuse an answer to a step that it has passed. */
export const isPastStep = (failure: AppException) =>
  ['NotInAnActiveSessionError', 'TryToRunUINodeAfterEndOfService'].includes(String(engineErrorOf(failure)));

/** The engine no longer knows of the run: no answer can reach it. */
export const hasRunOut = (failure: AppException) =>
  ['NotInAnActiveSessionError', 'SessionTimeoutError', 'RetrieveSessionError'].includes(
    String(engineErrorOf(failure)),
  );

/** After any other error the engine may have asked the operator for something, and lost its way later. */
export const fateAfter = (code?: number): Fate =>
  BEFORE_ACTING.includes(nameOf(code)) ? 'refused' : 'unknown';

/** So too is a run's last answer received: there was nothing to reply, or the service had already ended. */
export function saysItIsOver(failure: AppException): boolean {
  if (failure.type !== 'remote') return false;
  const { httpStatus = -1 } = failure;
  if (httpStatus === ENGINE_ERROR) return engineErrorOf(failure) === 'TryToRunUINodeAfterEndOfService';
  return httpStatus >= 200 && httpStatus < 300;
}

/** What "Show more" tells of a failed step. */
export function detailsOf(failure: AppException): string {
  if (failure.type !== 'remote' || failure.rootException) return textOfError(failure.rootException);
  if (failure.kind === 'network') return 'No network';
  if (failure.httpStatus !== ENGINE_ERROR) return 'Exception: Failed to load scene';
  const { message, code = 0 } = failure.serverError ?? {};
  return `Exception: ${message}\nCode: ${code}\n${nameOf(code)}`;
}

export const textOfError = (error: unknown): string =>
  error instanceof z.core.$ZodError ? z.prettifyError(error) : String(error);
