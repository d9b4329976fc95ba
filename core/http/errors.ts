import { strings } from '../text/strings';
import { isRequestError } from './client';

type TextsByStatus = {
  /** A function can choose the text by the server's message. */
  on401?: string | ((serverMessage?: string) => string | undefined);
  on403?: string;
  on404?: string;
};

/** Its message is written for the user, and shown as it is. */
export class Explained extends Error {}

/** Thrown when a request was deliberately not sent. */
export class NotSent extends Explained {}

/** Thrown when something couldn't be read that sending needs. */
export class NotChecked extends NotSent {}

/** For what is read before something is sent: without an answer to that, nothing was sent, and nothing is in doubt. */
export const readFirst = <Data>(reading: Promise<Data>): Promise<Data> =>
  reading.catch((failure: unknown) => {
    throw isInDoubt(failure) ? new NotChecked(`لم يُرسَل هذا بعد: ${getErrorMessage(failure)}`) : failure;
  });

/** The text shown to the user for any error. */
export function getErrorMessage(error: unknown): string {
  const message: unknown = messageOf(error);
  const text =
    textBeforeServers(error) || (Array.isArray(message) ? message.join('\n') : message) || strings.common.genericError;
  // The server's message is not guaranteed to be text.
  return typeof text === 'string' ? text : 'حدث خطأ غير متوقّع';
}

/** The same for sign-in and account forms, which have their own texts for some status codes. */
export function getAuthErrorMessage(error: unknown, ownTexts: TextsByStatus = {}): string {
  return (
    textBeforeServers(error) ||
    (Array.isArray(messageOf(error)) && strings.common.validationFallback) ||
    ownText(error, ownTexts) ||
    getServerMessage(error) ||
    strings.common.genericError
  );
}

function ownText(error: unknown, { on401, on403, on404 }: TextsByStatus) {
  const status = getErrorStatus(error);
  if (status === 401) return typeof on401 === 'function' ? on401(getServerMessage(error)) : on401;
  if (status === 403) return on403;
  return status === 404 ? on404 : undefined;
}

export const getErrorStatus = (error: unknown) => (isRequestError(error) ? error.response?.status : undefined);

/** True if the server may have carried out the request despite the error: no response, or a 5xx. */
export const isInDoubt = (error: unknown) => !(error instanceof NotSent) && (getErrorStatus(error) ?? 500) >= 500;

/** The server's message, unless it is a list of validation errors. */
export function getServerMessage(error: unknown): string | undefined {
  const message = messageOf(error);
  return typeof message === 'string' ? message : undefined;
}

/** How long the server asks to wait after too many requests. */
export function getRetryAfterMs(error: unknown): number | undefined {
  if (!isRequestError(error) || error.response?.status !== 429) return undefined;
  const header: unknown = [error.response.headers['retry-after']].flat()[0];
  const seconds = typeof header === 'string' && header.trim() ? Number(header) : NaN;
  return Number.isFinite(seconds) && seconds >= 0 ? seconds * 1000 : undefined;
}

const messageOf = (error: unknown) => (isRequestError(error) ? error.response?.data?.message : undefined);

/** Texts that take precedence over the server's message. */
function textBeforeServers(error: unknown) {
  if (error instanceof Explained) return error.message;
  if (!isRequestError(error)) return strings.common.genericError;
  if (!error.response) return strings.common.networkError;
  return error.response.status === 429 ? strings.common.rateLimited : undefined;
}
