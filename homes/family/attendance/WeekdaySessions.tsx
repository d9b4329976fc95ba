/*
 * Joins a student's timetable with the recorded attendance of one day and lists the result.
 * Lessons take precedence, and the records get rows of their own only when the day has no lessons.
 * A failed query adds a notice above the list but does not replace it, so what is already known
 * stays visible.
 */
import { StyleSheet, View } from 'react-native';

import { formatTimeRange, type YmdDate } from '../../../core/dates';
import type { DayOfWeek } from '../../../core/weekdays';
import { useStudentTimetable } from '../../../features/students/familyQueries';
import type { AttendanceEntry } from '../../../features/students/records';
import { EmptyNote, GroupCard, LoadingLine } from '../../../ui';
import { NotRefreshed } from '../../../ui/lists';
import { dayName } from '../../../ui/student';
import { SessionRow, WeekSlotRow } from './rows';
import { weekdayDetail } from './weekday';

/**
 * The date has to fall on the given day: lessons are picked by day and records by date, so a
 * mismatch would pair the lessons with the attendance of another day.
 */
interface Props {
  studentId: string;
  day: DayOfWeek;
  date: YmdDate;
  recorded: AttendanceEntry[];
}

/** The lessons of one day of this week, with their recorded attendance. */
export function WeekdaySessions({ studentId, day, date, recorded }: Props) {
  const { data: timetable, error, refetch } = useStudentTimetable(studentId);
  // A missing timetable counts as empty here. After a failed load there are no slots then, and the
  // records of the day appear as plain sessions.
  const { slots, dayStatus, records } = weekdayDetail(timetable ?? [], recorded, date, day);
  // A failed load without a timetable goes on to the list below. The note about a day without
  // lessons stays hidden in that case, since the timetable is not known.
  if (!timetable && !error) return <LoadingLine />;
  return (
    <>
      {error && (
        <View style={styles.failure}>
          <NotRefreshed error={error} refetch={refetch} />
        </View>
      )}
      <GroupCard bare>
        {slots.map(({ lesson, status }) => (
          <WeekSlotRow
            key={lesson.id}
            subjectId={lesson.subject.id}
            name={lesson.subject.name}
            detail={[formatTimeRange(lesson.startTime, lesson.endTime), lesson.teacher?.fullName]
              .filter(Boolean)
              .join(' · ')}
            status={status}
          />
        ))}
        {slots.length > 0 && dayStatus && <WeekSlotRow subjectId="daily" name="الحضور اليومي" status={dayStatus} />}
        {slots.length === 0 && records.map((session, index) => <SessionRow key={index} session={session} hideDay />)}
      </GroupCard>
      {timetable && slots.length === 0 && records.length === 0 && (
        <EmptyNote text={`لا حصص لـ${dayName(day)} هذا الأسبوع بعد`} />
      )}
    </>
  );
}

const styles = StyleSheet.create({ failure: { paddingHorizontal: 14 } });
