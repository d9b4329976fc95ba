import { createNativeStackNavigator } from '@react-navigation/native-stack';

import { allowHelp, appStackScreenOptions, GradientHeaderForcedBack, stackScreenLayout } from '../../ui/chrome';
import { academicPages } from './pages';
import type { AcademicAdminRoutes } from './routes';
import { AcademicAdminMenuScreen } from './screens/AcademicAdminMenuScreen';
import { AcademicYearsScreen } from './screens/AcademicYearsScreen';
import { ClassScheduleScreen } from './screens/ClassScheduleScreen';
import { CreateAcademicYearScreen } from './screens/CreateAcademicYearScreen';
import { CreateClassScheduleScreen } from './screens/CreateClassScheduleScreen';
import { CreateGradeScreen } from './screens/CreateGradeScreen';
import { CreateSectionScreen } from './screens/CreateSectionScreen';
import { CreateSubjectScreen } from './screens/CreateSubjectScreen';
import { CreateTeachingAssignmentScreen } from './screens/CreateTeachingAssignmentScreen';
import { GradeSectionsScreen } from './screens/GradeSectionsScreen';
import { GradesScreen } from './screens/GradesScreen';
import { SectionsScreen } from './screens/SectionsScreen';
import { SubjectsScreen } from './screens/SubjectsScreen';
import { SubjectsTeachersScreen } from './screens/SubjectsTeachersScreen';
import { TeachingAssignmentsScreen } from './screens/TeachingAssignmentsScreen';

const Stack = allowHelp(createNativeStackNavigator<AcademicAdminRoutes>());

/** Where the administrator sets up the school. */
export function AcademicAdminNavigator() {
  return (
    <Stack.Navigator screenOptions={appStackScreenOptions} screenLayout={stackScreenLayout}>
      <Stack.Screen
        name="AcademicAdminMenu"
        component={AcademicAdminMenuScreen}
        options={{ ...academicPages.AcademicAdminMenu, header: GradientHeaderForcedBack }}
      />
      <Stack.Screen
        name="SubjectsTeachers"
        component={SubjectsTeachersScreen}
        options={academicPages.SubjectsTeachers}
      />
      <Stack.Screen name="AcademicYears" component={AcademicYearsScreen} options={academicPages.AcademicYears} />
      <Stack.Screen name="Grades" component={GradesScreen} options={academicPages.Grades} />
      <Stack.Screen name="Sections" component={SectionsScreen} options={academicPages.Sections} />
      <Stack.Screen name="GradeSections" component={GradeSectionsScreen} options={academicPages.GradeSections} />
      <Stack.Screen name="Subjects" component={SubjectsScreen} options={academicPages.Subjects} />
      <Stack.Screen
        name="TeachingAssignments"
        component={TeachingAssignmentsScreen}
        options={academicPages.TeachingAssignments}
      />
      <Stack.Screen name="ClassSchedule" component={ClassScheduleScreen} options={academicPages.ClassSchedule} />
      <Stack.Screen
        name="CreateAcademicYear"
        component={CreateAcademicYearScreen}
        options={academicPages.CreateAcademicYear}
      />
      <Stack.Screen name="CreateGrade" component={CreateGradeScreen} options={academicPages.CreateGrade} />
      <Stack.Screen name="CreateSection" component={CreateSectionScreen} options={academicPages.CreateSection} />
      <Stack.Screen name="CreateSubject" component={CreateSubjectScreen} options={academicPages.CreateSubject} />
      <Stack.Screen
        name="CreateTeachingAssignment"
        component={CreateTeachingAssignmentScreen}
        options={academicPages.CreateTeachingAssignment}
      />
      <Stack.Screen
        name="CreateClassSchedule"
        component={CreateClassScheduleScreen}
        options={academicPages.CreateClassSchedule}
      />
      <Stack.Screen
        name="EditAcademicYear"
        component={CreateAcademicYearScreen}
        options={academicPages.EditAcademicYear}
      />
      <Stack.Screen name="EditGrade" component={CreateGradeScreen} options={academicPages.EditGrade} />
      <Stack.Screen name="EditSection" component={CreateSectionScreen} options={academicPages.EditSection} />
      <Stack.Screen name="EditSubject" component={CreateSubjectScreen} options={academicPages.EditSubject} />
      <Stack.Screen
        name="EditTeachingAssignment"
        component={CreateTeachingAssignmentScreen}
        options={academicPages.EditTeachingAssignment}
      />
      <Stack.Screen
        name="EditClassSchedule"
        component={CreateClassScheduleScreen}
        options={academicPages.EditClassSchedule}
      />
    </Stack.Navigator>
  );
}
