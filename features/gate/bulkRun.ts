/*
 * Works through a long list of links one batch at a time, adds up what the server answers and puts
 * the outcome into words. `runBulkAction` sends the batches in order, waits and retries when rate
 * limited, and looks at `isStopped` between batches and during waits. Requests, sleeping and the
 * stop signal come in as dependencies, so the loop knows nothing of the screen or the network. The
 * two describe functions turn progress and result into text.
 */
import { getErrorMessage, getErrorStatus, getRetryAfterMs } from '../../core/http/errors';
import type { BulkUserMapDeleteResult, BulkUserMapUpdateResult } from './records';

/** The server's limit per request. */
const USER_MAP_CHUNK_SIZE = 100;
/**
 * Used when a 429 doesn't say how long to wait.
 */
const RATE_LIMIT_FALLBACK_MS = 15_000;
/**
 * Retries come on top of the first attempt, so a batch is sent at most 6 times.
 */
const RATE_LIMIT_MAX_RETRIES = 5;
/**
 * The longest single sleep, and so roughly how long a stop can go unnoticed during a wait.
 */
const STOP_CHECK_INTERVAL_MS = 250;
const MOST_REASONS = 3;

export type BulkAction = 'DISABLE' | 'DELETE';

export type BulkUserMapProgress = {
  action: BulkAction;
  /**
   * Links whose batch is over, whether it succeeded or failed.
   */
  done: number;
  total: number;
  /** Whether the run is paused because of the server's rate limit. */
  throttled: boolean;
};

export type BulkUserMapResult = {
  action: BulkAction;
  requested: number;
  succeededCount: number;
  /** Links that had already been deleted by someone else. */
  notFoundCount: number;
  /**
   * Links that were attempted but reported neither as succeeded nor as missing. Links that a stop
   * left unsent aren't in it.
   */
  failedCount: number;
  /** Set only if the stop left some links unprocessed. */
  stopped: boolean;
  /** Links that were deleted while enabled. The device still accepts these people. */
  stillActiveCount: number;
  /** Infinity if the device is offline. */
  estimatedSecondsUntilApplied: number;
  /**
   * Distinct messages, at most three, in the order they first occurred.
   */
  reasons: string[];
};

interface RunDependencies {
  disable: (mapIds: string[]) => Promise<BulkUserMapUpdateResult>;
  remove: (mapIds: string[]) => Promise<BulkUserMapDeleteResult>;
  sleep: (ms: number) => Promise<unknown>;
  isStopped: () => boolean;
  onProgress: (progress: BulkUserMapProgress) => void;
}

/** Disables or deletes many links in batches. It never rejects; failures are part of the result. */
export async function runBulkAction(
  action: BulkAction,
  mapIds: string[],
  dependencies: RunDependencies,
): Promise<BulkUserMapResult> {
  const { isStopped, onProgress } = dependencies;
  const total = mapIds.length;
  const reasons = new Set<string>();
  const sums = { succeeded: 0, notFound: 0, stillActive: 0, seconds: 0 };
  let done = 0;
  const reportProgress = (throttled: boolean) => onProgress({ action, done, total, throttled });

  const send = async (chunk: string[]) => {
    if (action === 'DISABLE') {
      const { changed, skippedNoChange, notFound, estimatedSecondsUntilApplied } = await dependencies.disable(chunk);
      // Links that were disabled already are in the wanted state, so repeating a run after a
      // partial failure counts them as successes.
      sums.succeeded += changed + skippedNoChange;
      sums.notFound += notFound.length;
      // No estimate becomes Infinity, which stays Infinity whatever is added later. Deletions
      // leave the sum at 0, so their text has no line about the delay.
      sums.seconds += estimatedSecondsUntilApplied ?? Infinity;
    } else {
      const { deleted, notFound, stillActive } = await dependencies.remove(chunk);
      sums.succeeded += deleted;
      sums.notFound += notFound.length;
      sums.stillActive += stillActive;
    }
  };

  const sendWithRetries = async (chunk: string[]) => {
    for (let retries = 0; ; retries += 1) {
      try {
        return await send(chunk);
      } catch (failure) {
        // Anything but a 429 ends the batch at once, as does a 429 after the last retry. The
        // message is kept and the run goes on to the next batch.
        if (getErrorStatus(failure) !== 429 || retries === RATE_LIMIT_MAX_RETRIES) {
          reasons.add(getErrorMessage(failure));
          return;
        }
        reportProgress(true);
        // `??` keeps a wait of 0, which means an immediate retry.
        await waitFor(getRetryAfterMs(failure) ?? RATE_LIMIT_FALLBACK_MS, dependencies);
        // Leaves without a reason, since the person stopped the run. The batch still ends up in
        // `failedCount`.
        if (isStopped()) return;
      }
    }
  };

  reportProgress(false);
  while (done < total && !isStopped()) {
    const chunk = mapIds.slice(done, done + USER_MAP_CHUNK_SIZE);
    await sendWithRetries(chunk);
    // Advances after a failure too; otherwise the loop would send the same batch for ever.
    done += chunk.length;
    reportProgress(false);
  }
  return {
    action,
    requested: total,
    succeededCount: sums.succeeded,
    notFoundCount: sums.notFound,
    failedCount: done - sums.succeeded - sums.notFound,
    stopped: isStopped() && done < total,
    stillActiveCount: sums.stillActive,
    estimatedSecondsUntilApplied: sums.seconds,
    reasons: [...reasons].slice(0, MOST_REASONS),
  };
}

/** Compares with the clock, because phones suspend timers in the background while the server's limit runs on. */
async function waitFor(ms: number, { sleep, isStopped }: RunDependencies) {
  // For example, a 15-second wait interrupted by 20 seconds in the background ends at the next
  // check instead of running its remaining time.
  const end = Date.now() + ms;
  while (Date.now() < end && !isStopped()) await sleep(STOP_CHECK_INTERVAL_MS);
}

const VERBS: Record<BulkAction, string> = { DISABLE: 'عُطِّل', DELETE: 'حُذف' };

export const describeProgress = ({ action, done, total, throttled }: BulkUserMapProgress) =>
  `${VERBS[action]} ${done} من ${total}${throttled ? ' — توقّف مؤقت لبلوغ حدّ الطلبات، يُستأنف تلقائياً' : ''}…`;

/** Describes the result to the person who started the run. */
export function describeBulkUserMapResult(result: BulkUserMapResult): string {
  // A stop takes precedence over failures in the first line. The notes on the device's delay,
  // missing links, links still active and reasons follow independently, each if it applies.
  const { action, requested, succeededCount, notFoundCount, failedCount, stillActiveCount, reasons } = result;
  const verb = VERBS[action];
  const lines: string[] = [];
  if (result.stopped) {
    lines.push(`أُوقفت الدفعة — ${verb} ${succeededCount} من ${requested}.`);
    lines.push('ما نُفِّذ قبل الإيقاف نُفِّذ فعلاً ولا يتراجع بالإيقاف.');
  } else if (failedCount === 0) {
    lines.push(`${verb} ${succeededCount} رابطاً.`);
  } else {
    lines.push(`${verb} ${succeededCount}، وتعذّر ${failedCount}.`);
    lines.push('أعِد الدفعة لتُكمل ما تعذّر — ما تمّ لا يُعاد تنفيذه.');
  }
  // Infinity has to be handled first, as it would also pass the `> 0` check below and print as a
  // number of minutes.
  if (succeededCount > 0 && result.estimatedSecondsUntilApplied === Infinity) {
    lines.push('', 'حُفظ فوراً في النظام، أمّا الجهاز فغير متصل — تتوقّف بصماتهم على البوابة حين يعود للاتصال.');
  } else if (succeededCount > 0 && result.estimatedSecondsUntilApplied > 0) {
    const minutes = Math.ceil(result.estimatedSecondsUntilApplied / 60);
    lines.push(
      '',
      `حُفظ فوراً في النظام، أمّا الجهاز فيسحب الأوامر تباعاً — نحو ${minutes} دقيقة حتى تتوقّف بصماتهم فعلياً على البوابة.`,
    );
  }
  if (notFoundCount > 0) lines.push(`${notFoundCount} لم تعد موجودة (حُذفت من مكان آخر) — تُركت كما هي.`);
  if (stillActiveCount > 0) {
    lines.push(
      '',
      `⚠️ ${stillActiveCount} من المحذوف كان مُفعَّلاً، فبقيت هويّاتهم على الجهاز بلا سجل يقابلها — ستظهر بصماتهم كأرقام بلا ربط بتقرير المطابقة.`,
    );
  }
  if (reasons.length > 0) lines.push('', 'سبب التعذّر:', ...reasons.map((reason) => `• ${reason}`));
  return lines.join('\n');
}
