import { strings } from '../text/strings';
import { isRequestError } from './client';

type TextsByStatus = {
  /** A function is given the server's own text, to choose by it. */
  on401?: string | ((serverMessage?: string) => string | undefined);
  on403?: string;
  on404?: string;
};

/** Why nothing was sent, in the words that the person reads. */
export class NotSent extends Error {}

/** What a person reads of any failure. */
export function getErrorMessage(error: unknown): string {
  const message: unknown = messageOf(error);
  const text =
    textBeforeServers(error) || (Array.isArray(message) ? message.join('\n') : message) || strings.common.genericError;
  // The server's own message may be anything.
  return typeof text === 'string' ? text : 'حدث خطأ غير متوقّع';
}

/** The same for the forms about accounts, which have texts of their own for some refusals. */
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

/** Whether the request may have been carried out all the same: the server itself has said nothing about it. */
export const isInDoubt = (error: unknown) => !(error instanceof NotSent) && (getErrorStatus(error) ?? 500) >= 500;

/** What the server said, when it is one text. */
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

/** The texts that hold whatever the server said. */
function textBeforeServers(error: unknown) {
  if (error instanceof NotSent) return error.message;
  if (!isRequestError(error)) return strings.common.genericError;
  if (!error.response) return strings.common.networkError;
  return error.response.status === 429 ? strings.common.rateLimited : undefined;
}
