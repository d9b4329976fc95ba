/*
 * Shows the entry menu of the academic administration as two chapters, one for the year with its
 * grades and sections, one for subjects and lessons. It reads no data and keeps no state: each
 * entry only navigates to another screen of the same route list.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';

import { ChalkIndex, Screen } from '../../../ui';
import type { AcademicAdminRoutes } from '../routes';

/**
 * The props type ties navigate to AcademicAdminRoutes, so renaming a route there breaks the entry
 * here at compile time.
 */
export function AcademicAdminMenuScreen({
  navigation,
}: NativeStackScreenProps<AcademicAdminRoutes, 'AcademicAdminMenu'>) {
  return (
    <Screen scroll>
      <ChalkIndex
        chapters={[
          {
            title: 'السنة وصفوفها',
            entries: [
              {
                label: 'السنة وصفوفها وشعبها',
                hint: 'اختر السنة فتظهر صفوفها وشعب كل صف، وأضف في مكانها',
                icon: 'layers',
                tone: 'pri',
                // Opens without a yearId, which this route allows.
                onPress: () => navigation.navigate('YearStructure'),
                testID: 'academic-structure',
              },
              {
                label: 'إنشاء سنة دراسية بصفوفها',
                hint: 'السنة وصفوفها وشعبها بنموذج واحد',
                icon: 'plus',
                tone: 'sec',
                // Not the same route as CreateAcademicYear, which the list of years opens for a
                // year alone.
                onPress: () => navigation.navigate('CreateYearWithGrades'),
                testID: 'academic-create-year',
              },
              {
                label: 'إسناد طلاب لشعبة',
                hint: 'توزيع الطلاب على الشعب دفعة واحدة',
                icon: 'userPlus',
                tone: 'ok',
                onPress: () => navigation.navigate('AssignStudents'),
                testID: 'academic-assign-students',
              },
              {
                label: 'إدارة السنوات',
                hint: 'تفعيل السنة الجارية وأرشفة السابقة',
                icon: 'calendar',
                tone: 'acc',
                // Activating, archiving and deleting a year all happen on that screen.
                onPress: () => navigation.navigate('AcademicYears'),
                testID: 'academic-years',
              },
            ],
          },
          {
            title: 'المواد وأساتذتها',
            entries: [
              {
                label: 'المواد وأساتذتها',
                hint: 'كل مادة ومن يدرّسها في أي شعبة — والإسناد من مكانه',
                icon: 'book',
                tone: 'pri',
                // The separate Subjects and TeachingAssignments routes have no entry in this menu,
                // and neither do Grades and Sections.
                onPress: () => navigation.navigate('SubjectsTeachers'),
                testID: 'academic-subjects-teachers',
              },
              {
                label: 'جدول الحصص',
                hint: 'حصص الأسبوع لكل شعبة',
                icon: 'clock',
                tone: 'acc',
                onPress: () => navigation.navigate('ClassSchedule'),
                testID: 'academic-schedule',
              },
            ],
          },
        ]}
      />
    </Screen>
  );
}
