/*
 * Checks the batching, retrying, stopping and wording of bulk runs without a server. `run` plays a
 * scripted list of answers to `runBulkAction` and records each request and progress report. Time
 * is faked: `sleep` moves the clock on at once, so waits of many seconds can be measured exactly
 * without taking any.
 */
import { AxiosError, AxiosHeaders, type AxiosResponse } from 'axios';

import { type BulkAction, type BulkUserMapProgress, describeBulkUserMapResult, runBulkAction } from './bulkRun';

/**
 * The fifth argument of `AxiosError` is the response, from which the status, message and headers
 * are read; code, config and request aren't needed.
 */
const refusal = (status: number, message: string, headers: Record<string, string> = {}) =>
  new AxiosError('refused', undefined, undefined, undefined, {
    status,
    headers: new AxiosHeaders(headers),
    data: { message },
  } as AxiosResponse);
/**
 * Without an argument the header is left out altogether, which isn't the same as a header of "0".
 */
const busy = (seconds?: string) => refusal(429, '', seconds === undefined ? {} : { 'retry-after': seconds });

beforeEach(() => void jest.useFakeTimers());
afterEach(() => void jest.useRealTimers());

/**
 * Runs the action over `count` links. Each answer is an error, or says how many links of that request were missing,
 * already done or not accounted for.
 */
async function run(
  action: BulkAction,
  count: number,
  answers: (AxiosError | { gone?: number; already?: number; lost?: number })[] = [],
  stopWhen: (progress: BulkUserMapProgress) => boolean = () => false,
) {
  // Read after the fake timers are installed, so `after` below is the fake time spent waiting
  // before a request.
  const start = Date.now();
  const sent: { size: number; first: string; after: number }[] = [];
  const progress: BulkUserMapProgress[] = [];
  const answer = (mapIds: string[]) => {
    sent.push({ size: mapIds.length, first: mapIds[0]!, after: Date.now() - start });
    // Once the script runs out, each further request succeeds in full.
    const next = answers.shift() ?? {};
    if (next instanceof AxiosError) throw next;
    const { gone = 0, already = 0, lost = 0 } = next;
    // The `lost` links appear in no count, which makes the run report them as failed.
    return { notFound: mapIds.slice(0, gone), already, done: mapIds.length - gone - already - lost };
  };
  let stopped = false;
  const result = await runBulkAction(
    action,
    Array.from({ length: count }, (_, index) => `link-${index}`),
    {
      disable: async (mapIds) => {
        const { notFound, already, done } = answer(mapIds);
        return { changed: done, skippedNoChange: already, notFound, estimatedSecondsUntilApplied: 31 };
      },
      remove: async (mapIds) => {
        const { notFound, done } = answer(mapIds);
        // Every successful deletion reports 2 links as still active, so two batches add up to 4.
        return { deleted: done, notFound, stillActive: 2 };
      },
      sleep: async (ms) => void jest.advanceTimersByTime(ms),
      isStopped: () => stopped,
      onProgress: (now) => {
        progress.push(now);
        // Once set, the stop stays set, even if later reports no longer meet the condition.
        stopped ||= stopWhen(now);
      },
    },
  );
  return { result, sent, progress, text: describeBulkUserMapResult(result) };
}

test('links are sent in batches of 100, and links that were disabled already count as done', async () => {
  // 70 changed and 30 skipped make 100, then 99 and one missing, then 50: 249 succeeded. Three
  // answers of 31 seconds add up to 93, which is rounded up to 2 minutes.
  const { result, sent, progress, text } = await run('DISABLE', 250, [{ already: 30 }, { gone: 1 }]);
  expect(sent.map(({ size, first }) => [size, first])).toEqual([
    [100, 'link-0'],
    [100, 'link-100'],
    [50, 'link-200'],
  ]);
  expect(progress.map(({ done }) => done)).toEqual([0, 100, 200, 250]);
  expect(result).toMatchObject({ succeededCount: 249, notFoundCount: 1, failedCount: 0, stopped: false });
  expect(text.split('\n')).toEqual([
    'عُطِّل 249 رابطاً.',
    '',
    expect.stringContaining('نحو 2 دقيقة'),
    expect.stringMatching(/^1 لم تعد موجودة/),
  ]);
});

test.each([
  ['as long as the Retry-After header says', busy('3'), 3000],
  ['15 seconds without a Retry-After header', busy(), 15_000],
  ['not at all if the header is 0', busy('0'), 0],
])('after a 429 the run waits %s, then retries the same links', async (_, refused, wait) => {
  // The second batch is refused once and then sent again, so there are three requests for two
  // batches, and a single throttled report.
  const { result, sent, progress } = await run('DELETE', 150, [{}, refused]);
  expect(sent.map(({ first, after }) => [first, after])).toEqual([
    ['link-0', 0],
    ['link-100', 0],
    ['link-100', wait],
  ]);
  expect(progress.filter(({ throttled }) => throttled)).toMatchObject([{ done: 100, total: 150 }]);
  expect(result).toMatchObject({ succeededCount: 150, stillActiveCount: 4, failedCount: 0, reasons: [] });
});

test('failed batches are counted with their reasons, and the run continues', async () => {
  // The first 429 and five retries use up all six, and the first batch is given up. The next two
  // batches fail at once with the same message, which is listed once. The fourth loses 7 and the
  // fifth succeeds: 93 + 100 = 193 done, 307 failed, 10 requests.
  const stillBusy = Array.from({ length: 6 }, () => busy('1'));
  const refused = refusal(500, 'تعذّر الحفظ');
  const { result, sent, text } = await run('DELETE', 500, [...stillBusy, refused, refused, { lost: 7 }]);
  expect(sent).toHaveLength(10);
  expect(result).toMatchObject({ succeededCount: 193, failedCount: 307, stopped: false });
  expect(result.reasons).toEqual([expect.stringContaining('محاولات كثيرة'), 'تعذّر الحفظ']);
  expect(text).toMatch(/^حُذف 193، وتعذّر 307\.\nأعِد الدفعة[^]*• تعذّر الحفظ$/);
});

test.each([
  ["between two requests, the rest isn't sent", ({ done }: BulkUserMapProgress) => done === 100, [], 100, 0, true],
  [
    'during a rate limit, the waiting ends',
    ({ throttled }: BulkUserMapProgress) => throttled,
    [{}, busy('60')],
    100,
    100,
    true,
  ],
  [
    'during a rate limit before the last batch, the result isn\'t "stopped"',
    ({ throttled }: BulkUserMapProgress) => throttled,
    [{}, {}, busy()],
    200,
    50,
  ],
])('stopping %s', async (_, stopWhen, answers, succeededCount, failedCount, stopped = false) => {
  // The batch that was waiting when the stop came counts as failed, without a reason. If it was
  // the last one, nothing is left unsent, so `stopped` stays false and the text speaks of 50
  // failures instead.
  const { result, sent, text } = await run('DISABLE', 250, answers, stopWhen);
  expect(result).toMatchObject({ succeededCount, failedCount, stopped, reasons: [] });
  // The clock hasn't moved by the last request, so nothing was sent after a wait.
  expect(sent.at(-1)!.after).toBe(0);
  expect(text).toContain(stopped ? `أُوقفت الدفعة — عُطِّل ${succeededCount} من 250.` : 'وتعذّر 50.');
});
