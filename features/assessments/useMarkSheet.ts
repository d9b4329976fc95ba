import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useRef, useState } from 'react';

import { shownUserId } from '../../core/session/store';
import { useUnsavedForm } from '../../core/unsavedForms';
import { useOneAtATime } from '../../core/useOneAtATime';
import { useStableCallback } from '../../core/useStableCallback';
import { marksToSend, rowsOf, type TypedMarks, withLatest } from './markSheet';
import { m6Keys, useAssessmentGrades, useSubmitGradesBulk } from './queries';

const NOTHING: TypedMarks = new Map();

/** The marks of one assessment, merged with the typed ones that aren't saved yet. */
export function useMarkSheet(assessmentId: string, knownMax: number) {
  const query = useAssessmentGrades(assessmentId);
  const submit = useSubmitGradesBulk();
  const cache = useQueryClient();
  const [key] = useState(() => m6Keys.typedMarks(assessmentId, shownUserId()));
  const [typed, setTyped] = useState(() => cache.getQueryData<TypedMarks>(key) ?? NOTHING);
  useUnsavedForm(typed.size > 0);
  const [isSaved, setSaved] = useState(false);

  const max = query.data?.assessment.maxScore ?? knownMax;
  const rows = rowsOf(query.data?.entries ?? [], typed, max);
  const marks = marksToSend(rows);
  const isSendable = marks.length > 0 && rows.every(({ state }) => state !== 'invalid');

  const setScore = useStableCallback((studentId: string, text: string) => {
    setTyped((before) => new Map(before).set(studentId, text));
    setSaved(false);
  });

  const hasLeft = useRef(false);
  /** Until the sheet is opened again: the phone may have been in a pocket for hours when the save turns out to fail. */
  const keep = (marks: TypedMarks) => {
    cache.setQueryDefaults(key, { gcTime: Infinity });
    cache.setQueryData(key, marks);
  };

  const [save, isSaving] = useOneAtATime(async () => {
    if (!isSendable) return;
    const sent = typed;
    const { data, isError } = await query.refetch();
    const grades = withLatest(marks, sent, isError ? undefined : data?.entries);
    if (grades.length === 0) return;
    await submit.mutateAsync({ assessmentId, body: { grades } }).then(
      () => {
        // Marks typed during the request are still unsaved. An emptied field shows the stored mark again, because blank
        // marks aren't sent.
        setTyped((now) => new Map([...now].filter(([id, text]) => sent.get(id) !== text)));
        setSaved(true);
        cache.removeQueries({ queryKey: key });
      },
      () => {
        // Whoever has looked at the sheet again meanwhile has taken them out of the cache.
        if (hasLeft.current && !cache.getQueryData(key)) keep(sent);
      },
    );
  });

  const leave = useStableCallback(() => {
    hasLeft.current = true;
    // Users who leave during a save assume that it succeeds. The typed marks are cached, so that they are back if the
    // save fails and the same person opens the sheet again.
    if (isSaving) keep(typed);
    else cache.removeQueries({ queryKey: key });
  });
  useEffect(() => {
    cache.removeQueries({ queryKey: key });
    return leave;
  }, [cache, key, leave]);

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
