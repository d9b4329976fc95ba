/*
 * Checks the texts shown for failed requests, in general and in account forms, and the waiting
 * time read from `Retry-After`. The errors are real `AxiosError`s built by hand, so
 * `isRequestError` accepts them: `unanswered` has no response, `answered` has one with the given
 * status, message and headers.
 */
import { AxiosError, AxiosHeaders, type AxiosResponse } from 'axios';

import { strings } from '../text/strings';
import { getAuthErrorMessage, getErrorMessage, getRetryAfterMs } from './errors';

const { genericError, networkError, rateLimited, validationFallback } = strings.common;

const unanswered = new AxiosError('timeout', AxiosError.ECONNABORTED);
const answered = (status: number, message?: string | string[], headers: Record<string, string> = {}) =>
  new AxiosError('refused', undefined, undefined, undefined, {
    status,
    headers: new AxiosHeaders(headers),
    data: message === undefined ? '' : { message },
  } as AxiosResponse);

test.each([
  ['a fault of the app itself', new Error('x'), genericError, genericError],
  ['no answer', unanswered, networkError, networkError],
  ['too many tries, whatever the server says', answered(429, 'انتظر'), rateLimited, rateLimited],
  ['an answer without a text', answered(500), genericError, genericError],
  ['an empty text', answered(500, ''), genericError, genericError],
  [
    'fields that are wrong',
    answered(400, ['الاسم مطلوب', 'الهاتف مطلوب']),
    'الاسم مطلوب\nالهاتف مطلوب',
    validationFallback,
  ],
  ['the server’s own text', answered(409, 'الصف مليء'), 'الصف مليء', 'الصف مليء'],
])('%s has its text', (_name, error, message, messageInForms) => {
  expect(getErrorMessage(error)).toBe(message);
  // No row has the status 401, 403 or 404, so the forms' own texts must never show up here.
  expect(getAuthErrorMessage(error, { on401: 'لا', on403: 'لا', on404: 'لا' })).toBe(messageInForms);
});

test('a form about accounts may replace a refusal, choosing by what the server said', () => {
  // Returning undefined leaves the choice to the next text in line, the server's message.
  const on401 = (said?: string) => (said === 'معطّل' ? 'حسابك معطّل' : undefined);
  expect(getAuthErrorMessage(answered(401, 'معطّل'), { on401 })).toBe('حسابك معطّل');
  expect(getAuthErrorMessage(answered(401, 'غير صحيح'), { on401 })).toBe('غير صحيح');
  expect(getAuthErrorMessage(answered(404, 'غير موجود'), { on403: 'ممنوع' })).toBe('غير موجود');
  expect(getAuthErrorMessage(answered(403), { on403: 'ممنوع' })).toBe('ممنوع');
});

// A blank header needs its own check, since `Number('')` is 0 and would mean "try again at once".
// A date becomes NaN and gives no waiting time.
test.each([
  ['30', 30_000],
  [' 1.5 ', 1500],
  ['0', 0],
  ['-1', undefined],
  ['', undefined],
  ['Wed, 21 Oct 2026 07:28:00 GMT', undefined],
])('"Retry-After: %s" means %s ms', (header, expected) => {
  expect(getRetryAfterMs(answered(429, undefined, { 'retry-after': header }))).toBe(expected);
  // The same header is ignored under any status but 429.
  expect(getRetryAfterMs(answered(503, undefined, { 'retry-after': header }))).toBeUndefined();
});
