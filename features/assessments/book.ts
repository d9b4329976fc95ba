/** The steps of the assessments screen, from the list to the marks of one assessment. */

export type BookSection = { id: string; name: string };

type InSection = { sectionId: string; sectionName: string };

export type OpenedAssessment = InSection & {
  assessmentId: string;
  title: string;
  date: string;
  maxScore: number;
  typeName: string;
  /** How many students had a mark when it was opened. */
  gradedCount: number;
};

export type BookStep =
  | { name: 'list' }
  | { name: 'section' }
  | ({ name: 'kind' } & InSection)
  | ({ name: 'create'; kindId: string } & InSection)
  | ({ name: 'roster' } & OpenedAssessment);

/**
 * What another screen asks this one to open. The nonce makes it idempotent: each intent is handled once, even if the
 * route delivers it again.
 */
export type BookIntent = { nonce: number } & (
  { type: 'list' } | { type: 'new'; section: InSection } | { type: 'open'; open: OpenedAssessment }
);

export type BookRoutes = {
  TeacherAssessments: { intent?: BookIntent } | undefined;
  MyAssessments: { intent?: BookIntent } | undefined;
};

export function stepOfIntent(intent: BookIntent): BookStep {
  if (intent.type === 'list') return { name: 'list' };
  return intent.type === 'new' ? { name: 'kind', ...intent.section } : { name: 'roster', ...intent.open };
}

/** The lesson under way, which a new assessment is most likely for. */
export type CurrentLesson = InSection & { subjectName: string; startTime: string; endTime: string };

/** The first step of a new assessment. The section isn't asked for if there is only one. */
export function firstStep(sections: readonly BookSection[], lesson?: CurrentLesson, sectionId?: string): BookStep {
  const section = sectionId ? sections.find(({ id }) => id === sectionId) : onlyOne(sections);
  if (section) return { name: 'kind', sectionId: section.id, sectionName: section.name };
  if (lesson && lesson.sectionId === sectionId) {
    return { name: 'kind', sectionId: lesson.sectionId, sectionName: lesson.sectionName };
  }
  return { name: 'section' };
}

const onlyOne = (sections: readonly BookSection[]) => (sections.length === 1 ? sections[0] : undefined);

/** Whether the section is a step of its own. */
export const asksForSection = (sections: readonly BookSection[]) => !onlyOne(sections);

export function stepBefore(step: BookStep, sections: readonly BookSection[]): BookStep {
  if (step.name === 'create') return { name: 'kind', sectionId: step.sectionId, sectionName: step.sectionName };
  return { name: step.name === 'kind' && asksForSection(sections) ? 'section' : 'list' };
}

const ORDER = ['section', 'kind', 'create', 'roster'] as const;

const LABELS = { section: 'الشعبة', kind: 'نوع التقييم', create: 'بيانات التقييم', roster: 'الطلاب' };

/** The step's number, counted from 1, with the number of steps and the label. */
export function placeOf(name: keyof typeof LABELS, sections: readonly BookSection[]) {
  // Until the sections are loaded, the section is asked for even if there is only one.
  const total = name === 'section' || asksForSection(sections) ? 4 : 3;
  return { step: ORDER.indexOf(name) + total - 3, total, label: LABELS[name] };
}
