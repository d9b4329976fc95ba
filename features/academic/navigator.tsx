import { createStack } from '../../ui/navigators';

import { allowHelp, appStackScreenOptions, GradientHeaderForcedBack, stackScreenLayout } from '../../ui/chrome';
import { pages } from './pages';
import type { AcademicAdminRoutes } from './routes';
import { AcademicAdminMenuScreen } from './screens/AcademicAdminMenuScreen';
import { AcademicYearsScreen } from './screens/AcademicYearsScreen';
import { AssignStudentsScreen } from './screens/AssignStudentsScreen';
import { ClassScheduleScreen } from './screens/ClassScheduleScreen';
import { CreateAcademicYearScreen } from './screens/CreateAcademicYearScreen';
import { CreateClassScheduleScreen } from './screens/CreateClassScheduleScreen';
import { CreateGradeScreen } from './screens/CreateGradeScreen';
import { CreateSectionScreen } from './screens/CreateSectionScreen';
import { CreateSubjectScreen } from './screens/CreateSubjectScreen';
import { CreateTeachingAssignmentScreen } from './screens/CreateTeachingAssignmentScreen';
import { CreateYearWithGradesScreen } from './screens/CreateYearWithGradesScreen';
import { GradeSectionsScreen } from './screens/GradeSectionsScreen';
import { GradesScreen } from './screens/GradesScreen';
import { MoveStudentScreen } from './screens/MoveStudentScreen';
import { SectionDetailScreen } from './screens/SectionDetailScreen';
import { SectionsScreen } from './screens/SectionsScreen';
import { SubjectsScreen } from './screens/SubjectsScreen';
import { SubjectsTeachersScreen } from './screens/SubjectsTeachersScreen';
import { TeachingAssignmentsScreen } from './screens/TeachingAssignmentsScreen';
import { YearStructureScreen } from './screens/YearStructureScreen';

const Stack = allowHelp(createStack<AcademicAdminRoutes>());

/** Where the administrator sets up the school. */
export function AcademicAdminNavigator() {
  return (
    <Stack.Navigator screenOptions={appStackScreenOptions} screenLayout={stackScreenLayout}>
      <Stack.Screen
        name="AcademicAdminMenu"
        component={AcademicAdminMenuScreen}
        options={{ ...pages.AcademicAdminMenu, header: GradientHeaderForcedBack }}
      />
      <Stack.Screen name="YearStructure" component={YearStructureScreen} options={pages.YearStructure} />
      <Stack.Screen
        name="CreateYearWithGrades"
        component={CreateYearWithGradesScreen}
        options={pages.CreateYearWithGrades}
      />
      <Stack.Screen name="SubjectsTeachers" component={SubjectsTeachersScreen} options={pages.SubjectsTeachers} />
      <Stack.Screen name="AcademicYears" component={AcademicYearsScreen} options={pages.AcademicYears} />
      <Stack.Screen name="Grades" component={GradesScreen} options={pages.Grades} />
      <Stack.Screen name="Sections" component={SectionsScreen} options={pages.Sections} />
      <Stack.Screen name="GradeSections" component={GradeSectionsScreen} options={pages.GradeSections} />
      <Stack.Screen name="Subjects" component={SubjectsScreen} options={pages.Subjects} />
      <Stack.Screen
        name="TeachingAssignments"
        component={TeachingAssignmentsScreen}
        options={pages.TeachingAssignments}
      />
      <Stack.Screen name="ClassSchedule" component={ClassScheduleScreen} options={pages.ClassSchedule} />
      <Stack.Screen name="SectionDetail" component={SectionDetailScreen} options={pages.SectionDetail} />
      <Stack.Screen name="MoveStudent" component={MoveStudentScreen} options={pages.MoveStudent} />
      <Stack.Screen name="AssignStudents" component={AssignStudentsScreen} options={pages.AssignStudents} />
      <Stack.Screen name="CreateAcademicYear" component={CreateAcademicYearScreen} options={pages.CreateAcademicYear} />
      <Stack.Screen name="CreateGrade" component={CreateGradeScreen} options={pages.CreateGrade} />
      <Stack.Screen name="CreateSection" component={CreateSectionScreen} options={pages.CreateSection} />
      <Stack.Screen name="CreateSubject" component={CreateSubjectScreen} options={pages.CreateSubject} />
      <Stack.Screen
        name="CreateTeachingAssignment"
        component={CreateTeachingAssignmentScreen}
        options={pages.CreateTeachingAssignment}
      />
      <Stack.Screen
        name="CreateClassSchedule"
        component={CreateClassScheduleScreen}
        options={pages.CreateClassSchedule}
      />
      <Stack.Screen name="EditAcademicYear" component={CreateAcademicYearScreen} options={pages.EditAcademicYear} />
      <Stack.Screen name="EditGrade" component={CreateGradeScreen} options={pages.EditGrade} />
      <Stack.Screen name="EditSection" component={CreateSectionScreen} options={pages.EditSection} />
      <Stack.Screen name="EditSubject" component={CreateSubjectScreen} options={pages.EditSubject} />
      <Stack.Screen
        name="EditTeachingAssignment"
        component={CreateTeachingAssignmentScreen}
        options={pages.EditTeachingAssignment}
      />
      <Stack.Screen name="EditClassSchedule" component={CreateClassScheduleScreen} options={pages.EditClassSchedule} />
    </Stack.Navigator>
  );
}
