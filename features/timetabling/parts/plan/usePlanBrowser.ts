/*
 * Holds what a plan's screen shows: the mode, one section, one teacher, a day and a ref to the
 * scrolling page. Only ids are kept as state; the section, the teacher and the shown entries are
 * derived from the current plan, so they follow when it changes. `showLesson` and `showDetail` set
 * several of these at once and then scroll to the top.
 */
import { useMemo, useRef, useState } from 'react';
import type { ScrollView } from 'react-native';

import type { DayOfWeek } from '../../../../core/weekdays';
import { entriesOfSection, entriesOfTeacher, sectionsInPlan, teachersInPlan } from '../../plans';
import type { ScoreDetail, ScoreItem, TimetablePlan } from '../../records';
import { structureOfPlan, workingDaysSorted } from '../../time';

export type PlanMode = 'section' | 'teacher';

export type PlanBrowser = ReturnType<typeof usePlanBrowser>;

/** The selected section or teacher and day of a plan. */
export function usePlanBrowser(plan: TimetablePlan) {
  const { entries } = plan;
  const page = useRef<ScrollView>(null);
  const [mode, setMode] = useState<PlanMode>('section');
  const [sectionId, setSectionId] = useState<string>();
  const [teacherId, setTeacherId] = useState<string>();
  const [chosenDay, setDay] = useState<DayOfWeek>();

  const structure = useMemo(() => structureOfPlan(plan), [plan]);
  const sections = useMemo(() => sectionsInPlan(entries), [entries]);
  const teachers = useMemo(() => teachersInPlan(entries), [entries]);
  // Falls back to the first one if none was chosen or the chosen one has left the plan. It is
  // undefined only when the plan has none.
  const section = sections.find(({ id }) => id === sectionId) ?? sections[0];
  const teacher = teachers.find(({ id }) => id === teacherId) ?? teachers[0];
  const shownId = (mode === 'section' ? section : teacher)?.id;
  const shown = useMemo(() => {
    if (shownId === undefined) return [];
    return mode === 'section' ? entriesOfSection(entries, shownId) : entriesOfTeacher(entries, shownId);
  }, [entries, mode, shownId]);

  const goUp = () => page.current?.scrollTo({ y: 0, animated: false });
  const showLesson = (id: string | undefined) => {
    // An unknown id changes nothing, so the screen stays where it was.
    const entry = entries.find((other) => other.id === id);
    if (!entry) return false;
    // By section, because a lesson's teacher can be null and its week would then not be reachable
    // by teacher.
    setMode('section');
    setSectionId(entry.sectionId);
    setDay(entry.dayOfWeek);
    goUp();
    return true;
  };

  return {
    page,
    mode,
    setMode,
    structure,
    sections,
    teachers,
    section,
    teacher,
    shownId,
    show: (id: string) => (mode === 'section' ? setSectionId(id) : setTeacherId(id)),
    day: chosenDay ?? workingDaysSorted(structure)[0] ?? 0,
    setDay,
    shown,
    countOn: (day: number) => shown.filter(({ dayOfWeek }) => dayOfWeek === day).length,
    showLesson,
    /** Shows the lesson or teacher behind a detail of the score. False if the lesson isn't in the plan. */
    showDetail: ({ code }: ScoreItem, { refId }: ScoreDetail) => {
      // For `TEACHER_GAPS` the `refId` is a teacher's, for other codes a lesson's. The teacher's
      // week opens on the day that was already shown.
      if (code !== 'TEACHER_GAPS') return showLesson(refId);
      setMode('teacher');
      setTeacherId(refId);
      goUp();
      return true;
    },
  };
}
