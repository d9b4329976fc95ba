/*
 * Loads one student's profile by the id in the route and hands the record to a column of sections,
 * which show it and offer the actions on it. An error from the query takes the place of the page,
 * and without a record there is a loading view. Pulling down and the retry button share one
 * refresh function.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';

import { getErrorMessage } from '../../../core/http/errors';
import { useManualRefetch } from '../../../core/useManualRefetch';
import { useOneAtATime } from '../../../core/useOneAtATime';
import { Loading, Screen, StateView } from '../../../ui/student';
import { BehavioralNotesSection } from '../../behavioralNotes/BehavioralNotesSection';
import { StudentFeesLink } from '../../fees/StudentFeesLink';
import { StudentGateSection } from '../../gate/StudentGateSection';
import { Enrolment } from '../parts/detail/Enrolment';
import { Guardians } from '../parts/detail/Guardians';
import { IdentityCard } from '../parts/detail/IdentityCard';
import { LoginAccount } from '../parts/detail/LoginAccount';
import { PersonalData } from '../parts/detail/PersonalData';
import { StudentActions } from '../parts/detail/StudentActions';
import { useScreenTitle } from '../parts/useScreenTitle';
import { useStudentProfile } from '../queries';
import type { StudentRoutes } from '../routes';

/** A student's file. Other features add their part to it as a component, such as `StudentFeesLink`. */
export function AdminStudentDetailScreen() {
  const { studentId, fullName } = useRoute<RouteProp<StudentRoutes, 'AdminStudentDetail'>>().params;
  const { data: student, error, refetch } = useManualRefetch(useStudentProfile(studentId));
  // The page and the error view both call this wrapped function, not `refetch` itself, so that
  // both ways of refreshing go through the same guard.
  const [refresh] = useOneAtATime(refetch);
  // The name from the route serves as the title until the profile has arrived, and then the name
  // in the record replaces it.
  useScreenTitle(student?.fullName ?? fullName);

  // This comes before the check for a record, so an error handed on by `useManualRefetch` hides a
  // student who was loaded earlier.
  if (error) {
    return (
      <StateView
        tone="error"
        title="تعذّر تحميل بيانات الطالب"
        message={getErrorMessage(error)}
        onRetry={() => void refresh()}
      />
    );
  }
  if (!student) return <Loading />;
  return (
    <Screen onRefresh={refresh}>
      <IdentityCard student={student} />
      <PersonalData student={student} />
      <Enrolment student={student} />
      <StudentFeesLink student={student} />
      <LoginAccount student={student} />
      <Guardians student={student} />
      <BehavioralNotesSection
        studentId={student.id}
        sectionId={student.section?.id}
        studentName={student.fullName}
        sectionName={student.section?.name}
      />
      <StudentGateSection student={student} />
      <StudentActions student={student} />
    </Screen>
  );
}
