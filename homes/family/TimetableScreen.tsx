/*
 * Shows the weekly lessons of one student on a WeekBoard, which gets its entries from the
 * timetable query through ReadPage. The student id from the route's optional params goes through
 * useResolvedStudentId, and both the query and the title depend on the result.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useLayoutEffect } from 'react';

import { useAppNavigation } from '../../core/navigation';
import { useAuth } from '../../core/session/operations';
import { WeekBoard } from '../../features/academic/WeekBoard';
import { useShownStudent, useStudentTimetable } from '../../features/students/familyQueries';
import { useResolvedStudentId } from '../../features/students/studentScope';
import type { HomeRoutes } from '../routes';
import { NotLinked, ReadPage } from './StudentPage';

/** The weekly timetable of a student's section. For guardians the header shows the child's name. */
export function TimetableScreen() {
  const route = useRoute<RouteProp<HomeRoutes, 'Timetable'>>();
  const studentId = useResolvedStudentId(route.params?.studentId);
  const timetable = useStudentTimetable(studentId);
  useChildsNameAsTitle(studentId);

  // This return has to follow the hooks, which React needs in the same order on each render. They
  // therefore also run with an undefined id.
  if (!studentId) return <NotLinked />;
  return (
    <ReadPage query={timetable} failureTitle="تعذّر تحميل الجدول">
      {(entries) => <WeekBoard entries={entries} emptyText="لم يتم إدخال جدول حصص لشعبة هذا الطالب بعد." />}
    </ReadPage>
  );
}

function useChildsNameAsTitle(studentId: string | undefined) {
  const navigation = useAppNavigation();
  const isGuardian = useAuth().user?.role === 'GUARDIAN';
  const name = useShownStudent(isGuardian ? studentId : undefined).data?.fullName;
  useLayoutEffect(() => {
    // Until the name has loaded, the title set in StudentNavigator stays.
    if (name) navigation.setOptions({ title: `جدول ${name}` });
  }, [navigation, name]);
}
