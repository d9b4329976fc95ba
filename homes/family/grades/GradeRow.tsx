/*
 * Shows one mark as a row, with the subject in the title or in the subtitle.
 */
import { percentOf } from '../../../features/assessments/rules';
import type { StudentMark } from '../../../features/students/records';
import { Row, Well } from '../../../ui';
import { formatDate } from '../../../ui/student';
import { MarkValue } from './MarkValue';

interface Props {
  grade: StudentMark;
  titleWithSubject?: boolean;
}

export function GradeRow({ grade, titleWithSubject }: Props) {
  const { title, subject, date } = grade.assessment;
  const day = formatDate(date);
  // Exactly 85 already counts as ok. The tone has an effect only with titleWithSubject; otherwise
  // the icon has a fixed one.
  const tone = percentOf(grade) >= 85 ? 'ok' : 'sec';
  return (
    <Row
      leading={<Well icon="file" tone={titleWithSubject ? tone : 'acc'} />}
      title={titleWithSubject ? `${title} · ${subject.name}` : title}
      subtitle={titleWithSubject ? day : `${subject.name} · ${day}`}
      trailing={<MarkValue grade={grade} />}
    />
  );
}
