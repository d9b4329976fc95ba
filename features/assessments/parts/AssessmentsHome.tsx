/*
 * Lists a teacher's assessments below a header with a button for a new one, a card for the running
 * lesson and two rows of filter chips. The loaded assessments are narrowed by section first and
 * then split into complete and incomplete ones, and the chosen status picks the list that is
 * shown. Both choices are local state, while opening and creating are left to the parent through
 * callbacks.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import {
  Chip,
  ChipScroller,
  DButton,
  EmptyNote,
  font,
  LoadingLine,
  SectionCard,
  SectionHeader,
  Text,
  theme,
} from '../../../ui';
import { LongList, type Reading } from '../../../ui/lists';
import type { BookSection, CurrentLesson } from '../book';
import { kindByTypeName } from '../kinds';
import type { StatusFilter } from '../markSheet';
import { useKinds } from '../queries';
import type { Assessment } from '../records';
import { isComplete } from '../rules';
import { useTeachersAssessments } from '../useTeachersAssessments';
import { AssessmentCard } from './AssessmentCard';

interface Props {
  sections: Reading<BookSection[]>;
  lesson: CurrentLesson | undefined;
  teacherId: string | undefined;
  /** A secretary is acting for the teacher. */
  isActing: boolean;
  /**
   * Receives the section chosen in the chips or that of the running lesson, and nothing while all
   * sections are shown.
   */
  onNew: (sectionId?: string) => void;
  onOpen: (assessment: Assessment) => void;
}

/** One teacher's assessments, with the progress of their marks. */
export function AssessmentsHome({ sections, lesson, teacherId, isActing, onNew, onOpen }: Props) {
  // The sections are passed on only when a secretary is acting. For the teacher the hook gets
  // undefined instead.
  const query = useTeachersAssessments(teacherId, isActing ? sections : undefined);
  const { kinds } = useKinds();
  const [sectionId, setSectionId] = useState<string>();
  const [status, setStatus] = useState<StatusFilter>('all');

  // This stays unfiltered, so that the empty note can tell a teacher without any assessments from
  // a filter without matches.
  const own = query.data ?? [];
  // The counts on the status chips come from this list, so they follow the chosen section but
  // don't change with the chosen status.
  const ofSection = own.filter(({ section }) => !sectionId || section.id === sectionId);
  const done = ofSection.filter(isComplete);
  const todo = ofSection.filter((assessment) => !isComplete(assessment));
  // Dates are compared as text with the latest first, so 2025-03-09 comes before 2025-02-28. That
  // relies on all of them having the same year-first format.
  const shown = [...{ all: ofSection, todo, done }[status]].sort((a, b) => b.date.localeCompare(a.date));
  // Sections that are still loading count as none. The section chips need at least two, as a
  // single section leaves nothing to choose.
  const choices = sections.data ?? [];

  return (
    <LongList
      data={shown}
      keyOf={({ id }) => id}
      query={query}
      waiting={<LoadingLine />}
      gap={10}
      renderItem={(assessment) => (
        <AssessmentCard
          item={assessment}
          color={kindByTypeName(kinds, assessment.assessmentType.name)?.color}
          onPress={() => onOpen(assessment)}
        />
      )}
      // After a failed request, an empty list doesn't mean that there are no assessments.
      empty={query.error ? undefined : <EmptyNote icon="clipboard" text={emptyText(own.length === 0, status)} />}
      header={
        <>
          <DButton block icon="plus" label="تقييم جديد" onPress={() => onNew(sectionId)} testID="assessments-new" />
          {lesson && <LessonCard lesson={lesson} onNew={onNew} />}
          {choices.length > 1 && (
            <ChipScroller>
              <Chip label="كل الشعب" active={!sectionId} onPress={() => setSectionId(undefined)} />
              {choices.map(({ id, name }) => (
                <Chip key={id} label={name} active={id === sectionId} onPress={() => setSectionId(id)} />
              ))}
            </ChipScroller>
          )}
          <ChipScroller>
            <Chip label={`الكل (${ofSection.length})`} active={status === 'all'} onPress={() => setStatus('all')} />
            <Chip label={`تحتاج إدخال (${todo.length})`} active={status === 'todo'} onPress={() => setStatus('todo')} />
            <Chip label={`مكتملة (${done.length})`} active={status === 'done'} onPress={() => setStatus('done')} />
          </ChipScroller>
          <SectionHeader title="تقييماتي" />
        </>
      }
    />
  );
}

function emptyText(hasNone: boolean, status: StatusFilter) {
  if (hasNone) return 'لا تقييمات بعد — ابدأ بـ«تقييم جديد».';
  return status === 'todo' ? 'كل التقييمات هنا مكتملة.' : 'لا تقييمات مطابقة لهذا الفلتر.';
}

/**
 * Passes the lesson's own section to onNew, whichever section chip is active.
 */
function LessonCard({ lesson, onNew }: { lesson: CurrentLesson; onNew: (sectionId: string) => void }) {
  const { ink, ink3 } = theme();
  return (
    <SectionCard style={styles.lesson}>
      <View style={styles.lessonText}>
        <Text style={[styles.small, { color: ink3 }]}>الحصة الجارية</Text>
        <Text numberOfLines={2} style={[styles.lessonTitle, font(700), { color: ink }]}>
          {`${lesson.subjectName} · ${lesson.sectionName}`}
        </Text>
      </View>
      <DButton small label="تقييم لها" onPress={() => onNew(lesson.sectionId)} testID="assessments-new-now" />
    </SectionCard>
  );
}

const styles = StyleSheet.create({
  lesson: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  lessonText: { flex: 1, minWidth: 0, gap: 2 },
  small: { fontSize: 12 },
  lessonTitle: { fontSize: 15 },
});
