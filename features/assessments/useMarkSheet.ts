import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useState } from 'react';

import { useAuthStore } from '../../core/session/store';
import { theme } from '../../core/theme/engine';
import { useHomeTime } from '../../core/useHomeTime';
import { useOneAtATime } from '../../core/useOneAtATime';
import { useSteadyCallback } from '../../core/useSteadyCallback';
import { marksToSend, rowsOf, type TypedMarks, withLatest } from './markSheet';
import { m6Keys, useAssessmentGrades } from './queries';
import { useSubmitGradesBulk } from './writes';

const NOTHING: TypedMarks = new Map();

/** The marks of one assessment with what is being typed over them, until it has been saved. */
export function useMarkSheet(assessmentId: string, knownMax: number) {
  const query = useAssessmentGrades(assessmentId);
  useHomeTime([query]);
  const submit = useSubmitGradesBulk();
  const [typed, setTyped] = useTyped(assessmentId);
  const [isSaved, setSaved] = useState(false);

  const max = query.data?.assessment.maxScore ?? knownMax;
  const rows = rowsOf(query.data?.entries ?? [], typed, max);
  const marks = marksToSend(rows);
  const isSendable = marks.length > 0 && rows.every(({ state }) => state !== 'invalid');

  const setScore = useSteadyCallback((studentId: string, text: string) => {
    setTyped((before) => new Map(before).set(studentId, text));
    setSaved(false);
  });

  const [save, isSaving] = useOneAtATime(async () => {
    if (!isSendable) return;
    const sent = typed;
    const { data } = await query.refetch();
    const grades = withLatest(marks, sent, data?.entries ?? []);
    await submit.mutateAsync({ assessmentId, body: { grades } }).then(
      () => {
        // What was typed meanwhile is still to be saved. An emptied field shows the mark that the server has kept.
        setTyped((now) => new Map([...now].filter(([id, text]) => sent.get(id) !== text)));
        setSaved(true);
      },
      () => {},
    );
  });

  return {
    query,
    max,
    rows,
    scores: marks.map(({ score }) => score),
    setScore,
    save,
    isSaving,
    isSendable,
    isSaved: isSaved && typed.size === 0,
    failure: submit.error,
  };
}

/**
 * A phone that turns dark in the evening has the whole app drawn anew, and nobody has left the sheet: what was typed is
 * there again when the same person opens it next.
 */
function useTyped(assessmentId: string) {
  const cache = useQueryClient();
  const [look] = useState(theme);
  const [key] = useState(() => m6Keys.typedMarks(assessmentId, useAuthStore.getState().user?.id));
  const [typed, setTyped] = useState(() => cache.getQueryData<TypedMarks>(key) ?? NOTHING);
  const keep = useSteadyCallback(() => {
    if (theme() !== look && typed.size > 0) cache.setQueryData(key, typed);
  });
  useEffect(() => {
    cache.removeQueries({ queryKey: key });
    return keep;
  }, [cache, key, keep]);
  return [typed, setTyped] as const;
}
