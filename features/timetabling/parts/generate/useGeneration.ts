import type { UseQueryResult } from '@tanstack/react-query';
import { useEffect, useState } from 'react';

import { getErrorMessage } from '../../../../core/http/errors';
import { useOneAtATime } from '../../../../core/useOneAtATime';
import { showAppAlert } from '../../../../ui';
import { useLeaveGuard } from '../../../../ui/navigators';
import { type GenerationFailure, generateFailure } from '../../generateFailure';
import type { Feasibility, FeasibilityReport, GenerateRequest } from '../../records';
import { useGeneratePlan } from '../../queries';

type Refused = GenerationFailure & {
  /** The `dataUpdatedAt` of the check on screen when the server refused. */
  checkUpdatedAt: number;
};

/** Generates a timetable. Leaving the screen cancels the request, after a confirmation. */
export function useGeneration(check: UseQueryResult<FeasibilityReport>, onMade: (planId: string) => void) {
  const { mutateAsync: generate } = useGeneratePlan();
  const [run, setRun] = useState<AbortController | null>(null);
  const [refused, setRefused] = useState<Refused | null>(null);
  // Also aborts when the screen is removed without the confirmation.
  useEffect(() => () => run?.abort(), [run]);

  const cancel = () => {
    run?.abort();
    setRun(null);
  };
  const afterLeaveGuard = useLeaveGuard(run !== null, (leave) =>
    showAppAlert('التوليد قيد التنفيذ', 'الخروج الآن يُلغي التوليد. هل تريد الإلغاء والخروج؟', [
      { text: 'متابعة التوليد', style: 'cancel' },
      {
        text: 'إلغاء والخروج',
        style: 'destructive',
        onPress: () => {
          cancel();
          leave();
        },
      },
    ]),
  );

  const [start] = useOneAtATime(async (body: GenerateRequest) => {
    const thisRun = new AbortController();
    setRefused(null);
    setRun(thisRun);
    try {
      const { id } = await generate({ body, signal: thisRun.signal });
      afterLeaveGuard(() => onMade(id));
    } catch (error) {
      if (thisRun.signal.aborted) return;
      const failure = generateFailure(error) ?? { message: getErrorMessage(error) };
      setRefused({ ...failure, checkUpdatedAt: check.dataUpdatedAt });
      if (failure.feasibility) void check.refetch();
    }
    setRun(null);
  });

  // The refusal of the server replaces the earlier check until a newer one is loaded, so that fixing the cause unblocks
  // the screen.
  const refusedReport = refused?.checkUpdatedAt === check.dataUpdatedAt ? refused.feasibility : undefined;
  const report: Feasibility = refusedReport ?? check.data ?? { ok: false, issues: [] };
  return {
    isRunning: run !== null,
    start,
    cancel,
    report,
    isRefusedReport: !!refused?.feasibility && !report.ok,
    unplaced: refused?.unplaced ?? [],
    errorText: refused && !refused.feasibility ? refused.message : undefined,
    /** Clears the error when other grades are selected. */
    clearRefusal: () => setRefused(null),
  };
}
