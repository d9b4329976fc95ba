import { useQueryClient } from '@tanstack/react-query';
import { useEffect, useRef, useState } from 'react';

import { shownUserId } from '../../core/session/store';
import { useUnsavedForm } from '../../core/unsavedForms';
import { useOneAtATime } from '../../core/useOneAtATime';
import { useStableCallback } from '../../core/useStableCallback';
import { takeBack } from '../../core/writes/news';
import { marksToSend, rowsOf, stillUnsaved, type TypedMarks, typedOver, withLatest } from './markSheet';
import { m6Keys, useAssessmentGrades, useSubmitGradesBulk } from './queries';
import type { GradeEntry } from './records';

const NOTHING: TypedMarks = new Map();

/**
 * The marks of one assessment, merged with the typed ones that aren't saved yet. `about` names it to whoever has left it.
 */
export function useMarkSheet(assessmentId: string, knownMax: number, about: string) {
  const query = useAssessmentGrades(assessmentId);
  const submit = useSubmitGradesBulk(about);
  const cache = useQueryClient();
  const [key] = useState(() => m6Keys.typedMarks(assessmentId, shownUserId()));
  const entries = query.data?.entries ?? [];
  const [allTyped, setTyped] = useState(() => cache.getQueryData<TypedMarks>(key) ?? NOTHING);
  const typed = stillUnsaved(allTyped, entries);
  if (typed !== allTyped) setTyped(typed);
  useUnsavedForm(typed.size > 0);
  const [isSaved, setSaved] = useState(false);

  const max = query.data?.assessment.maxScore ?? knownMax;
  const rows = rowsOf(entries, typed, max);
  const marks = marksToSend(rows);
  const isSendable = marks.length > 0 && rows.every(({ state }) => state !== 'invalid');

  const setScore = useStableCallback((studentId: string, text: string) => {
    setTyped((before) => new Map(before).set(studentId, { text }));
    setSaved(false);
  });

  /** Set when the sheet is left during a save. */
  const kept = useRef<TypedMarks>(undefined);
  /** Until the sheet is opened again: the phone may have been in a pocket for hours when the save turns out to fail. */
  const keep = (marks: TypedMarks, stored: readonly GradeEntry[]) => {
    cache.setQueryDefaults(key, { gcTime: Infinity });
    kept.current = cache.setQueryData<TypedMarks>(key, typedOver(marks, stored));
  };

  const [save, isSaving] = useOneAtATime(async () => {
    if (!isSendable) return;
    takeBack(submit.error);
    /** What the marks are typed over: one saved before may have arrived while this save waited for it. */
    let stored = entries;
    const update = async () => {
      const { data, error } = await query.refetch();
      stored = data?.entries ?? stored;
      const grades = withLatest(marks, typed, error ? undefined : stored);
      if (error && grades.length === 0) throw error;
      return grades;
    };
    await submit.mutateAsync({ assessmentId, body: { grades: marks }, update }).then(
      () => {
        // Marks typed during the request are still unsaved. An emptied field shows the stored mark again, because blank
        // marks aren't sent.
        setTyped((now) => new Map([...now].filter(([id, { text }]) => typed.get(id)?.text !== text)));
        setSaved(true);
        cache.removeQueries({ queryKey: key });
      },
      () => {
        // Whoever has looked at the sheet again meanwhile has taken them out of the cache, or left newer ones there.
        const cached = cache.getQueryData(key);
        if (kept.current && (!cached || cached === kept.current)) keep(kept.current, stored);
      },
    );
  });

  const leave = useStableCallback(() => {
    // Users who leave during a save assume that it succeeds. The typed marks are cached, so that they are back if the
    // save fails and the same person opens the sheet again.
    if (isSaving) keep(typed, entries);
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
