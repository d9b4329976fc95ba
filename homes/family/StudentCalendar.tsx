import { StyleSheet, View } from 'react-native';

import { getErrorMessage } from '../../core/http/errors';
import { CalendarNavigator } from '../../features/calendar/navigator';
import { useShownStudent } from '../../features/students/familyQueries';
import { StudentHero } from '../../features/students/StudentHero';
import { useResolvedStudentId } from '../../features/students/studentScope';
import { StateView } from '../../ui/student';

/** The events of the student's section and of the whole institute. */
export function StudentCalendar() {
  const studentId = useResolvedStudentId();
  const { data: student, error, refetch } = useShownStudent(studentId);
  // Without the section, only general events would be shown, as if the section had none.
  if (error && !student) {
    return (
      <View style={styles.page}>
        <StudentHero title="المواعيد" student={student} />
        <StateView
          tone="error"
          title="تعذّر تحميل التقويم"
          message={getErrorMessage(error)}
          onRetry={() => void refetch()}
        />
      </View>
    );
  }
  return <CalendarNavigator studentId={studentId} sectionScopeId={student?.sectionId ?? null} />;
}

const styles = StyleSheet.create({ page: { flex: 1 } });
