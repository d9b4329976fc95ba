/*
 * Shows a student's marks from a single query. One array of grades feeds the trend, the groups by
 * subject and the full list, so these views agree with each other, while the average comes with
 * the answer and is not computed here. PapersCard gets only the student id.
 */
import { PapersCard } from '../../../features/papers/PapersCard';
import { useStudentGrades } from '../../../features/students/familyQueries';
import type { StudentGrades } from '../../../features/students/records';
import { EmptyNote, Glass, GroupCard, SectionHeader } from '../../../ui';
import { helpOf } from '../../../ui/chrome';
import { ReadPage, StudentPage } from '../StudentPage';
import { AverageCard } from './AverageCard';
import { GradeRow } from './GradeRow';
import { newestFirst, subjectGroups } from './marks';
import { SubjectCard } from './SubjectCard';
import { TrendCard } from './TrendCard';

const HELP = helpOf(
  'معدّل الطالب وعلاماته في كل مادة.',
  'اضغط مادةً تحت الرسم لإخفائها أو إظهارها، أو مادةً في «الدرجات حسب المادة» لعرض تقييماتها.',
);

/** A student's marks, as a list and grouped by subject. */
export const GradesScreen = () => (
  <StudentPage title="الدرجات" info={HELP}>
    {(studentId) => <Grades studentId={studentId} />}
  </StudentPage>
);

/**
 * The query hook sits in its own component, so it runs only when StudentPage has an id.
 */
const Grades = ({ studentId }: { studentId: string }) => (
  <ReadPage query={useStudentGrades(studentId)} failureTitle="تعذّر تحميل العلامات">
    {(answer) => <Marks {...answer} studentId={studentId} />}
  </ReadPage>
);

/**
 * The id is split off, so that the rest can be spread into AverageCard as it came from the query.
 */
function Marks({ studentId, ...answer }: StudentGrades & { studentId: string }) {
  const { grades } = answer;
  // Without marks the note replaces the whole page body, the papers card included.
  if (grades.length === 0) {
    return (
      <Glass>
        <EmptyNote icon="cap" text="لم يتم إدخال أي علامات لهذا الطالب بعد." />
      </Glass>
    );
  }
  return (
    <>
      <AverageCard {...answer} />
      <TrendCard grades={grades} />
      <SectionHeader title="الدرجات حسب المادة" />
      <GroupCard>
        {subjectGroups(grades).map((group) => (
          <SubjectCard key={group.id} group={group} />
        ))}
      </GroupCard>
      {/* The key resets the state for another child, including errors. */}
      <PapersCard key={studentId} studentId={studentId} />
      <SectionHeader title="كل التقييمات" />
      <GroupCard>
        {newestFirst(grades).map((grade) => (
          <GradeRow key={grade.id} grade={grade} titleWithSubject />
        ))}
      </GroupCard>
    </>
  );
}
