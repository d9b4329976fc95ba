/*
 * Shows a family the fees of the student that the session resolves to, without the managing
 * actions. The hero with its title and help is drawn in either case; below it comes the finance
 * view, or an explanation if no student is linked to the account.
 */
import { StyleSheet, View } from 'react-native';

import { helpOf } from '../../../ui/chrome';
import { StateView } from '../../../ui/student';
import { useShownStudent } from '../../students/familyQueries';
import { StudentHero } from '../../students/StudentHero';
import { useResolvedStudentId } from '../../students/studentScope';
import { StudentFinanceView } from '../parts/student/StudentFinanceView';

const HELP = helpOf(
  'البطاقة العليا: إجمالي المستحقّ والمدفوع والمتبقّي، ونسبة ما سُدِّد منها.',
  '«الأقساط» تعرض كل قسط بموعد استحقاقه وحالته — والمتأخّر بشارة حمراء.',
  '«الإيصالات» تعرض الدفعات المسجَّلة؛ اضغط «فتح الإيصال» لتنزيل إيصال PDF ومشاركته.',
  'اسحب الشاشة للأسفل لتحديث الأرقام.',
);

/** The fees of one child, for their family. */
export function ChildFinanceScreen() {
  // May be empty, so it is checked before StudentFinanceView is rendered, while the hero has to
  // cope with a student that isn't there.
  const studentId = useResolvedStudentId();
  return (
    <View style={styles.page}>
      <StudentHero title="الرسوم" student={useShownStudent(studentId).data} info={HELP} />
      {studentId ? (
        <StudentFinanceView studentId={studentId} canManage={false} />
      ) : (
        <StateView
          title="حسابك غير مربوط ببيانات الطالب"
          message="تعذّر ربط حسابك ببيانات الطالب. تواصل مع إدارة المعهد."
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
