import { useState } from 'react';

import { useOneAtATime } from '../../core/useOneAtATime';
import { useSteadyCallback } from '../../core/useSteadyCallback';
import { marksToSend, rowsOf, type TypedMarks, withLatest } from './markSheet';
import { useAssessmentGrades } from './queries';
import { useSubmitGradesBulk } from './writes';

const NOTHING: TypedMarks = new Map();

/** The marks of one assessment with what is being typed over them, until it has been saved. */
export function useMarkSheet(assessmentId: string, knownMax: number) {
  const query = useAssessmentGrades(assessmentId);
  const submit = useSubmitGradesBulk();
  const [typed, setTyped] = useState(NOTHING);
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
