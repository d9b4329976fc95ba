/*
 * Returns a function that maps an issue's target to a screen, either in this navigator or in
 * another feature through jump. A target without a case does nothing.
 */
import { useNavigation } from '@react-navigation/native';

import type { FeasibilityIssue } from '../../records';
import type { TimetablingScreenProps } from '../../routes';
import { useOpenOtherFeature } from '../useOpenOtherFeature';

/** Opens the screen where an issue can be fixed. Going back from it repeats the check. */
export function useFixIssue() {
  const navigation = useNavigation<TimetablingScreenProps<'Generate'>['navigation']>();
  const jump = useOpenOtherFeature();

  return ({ target, scope, refId, refName, gradeId }: FeasibilityIssue) => {
    // Turns null into undefined, so that a missing name is simply absent from the route params.
    const name = refName ?? undefined;
    switch (target) {
      case 'TEACHER_AVAILABILITY':
        // Without an id there is no single teacher to open, so the list is shown.
        if (refId) navigation.navigate('TeacherAvailabilityEdit', { teacherId: refId, teacherName: name });
        else navigation.navigate('TeacherAvailabilityList');
        break;
      case 'SETTINGS':
        navigation.navigate('TimetableSettings');
        break;
      case 'TEACHING_ASSIGNMENTS':
        jump('AcademicAdmin', 'TeachingAssignments');
        break;
      case 'ATTENDANCE_POLICY':
        jump('AttendanceAdmin', 'AttendancePolicyList');
        break;
      case 'CURRICULUM':
        // The most specific screen wins: a section with an id, then the curriculum of the grade,
        // then the curriculum without params.
        if (scope === 'SECTION' && refId)
          navigation.navigate('SectionCurriculum', { sectionId: refId, sectionName: name });
        else navigation.navigate('Curriculum', gradeId ? { gradeId } : undefined);
    }
  };
}
