/*
 * Lists the work that a secretary can open on behalf of one teacher, whose id and name come from
 * the route params. The teacher is set as the acting one, then a fixed table of entries is reduced
 * to those that the current navigation can open, with one row for each. The banner names the
 * teacher and leads to the picker for choosing another.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';

import { canOpen, openRoute, type PlainRoute, useAppNavigation } from '../../../core/navigation';
import { strings } from '../../../core/text/strings';
import { ActingBanner, GroupCard, type IconName, type KitTone, Row, Screen, spacing, Well } from '../../../ui';
import { useSetActingTeacher } from '../actingTeacher';
import type { ActingRoutes } from '../routes';

const { secretaryHub } = strings;

interface TeacherWork {
  /**
   * Opened without params, so it must be a route that needs none. It is also the React key of the
   * row, so two entries must not open the same route.
   */
  opens: PlainRoute;
  icon: IconName;
  tone: KitTone;
  title: string;
  hint: string;
  testID: string;
}

/**
 * The rows appear in the order of this table, since filtering keeps it. A new entry shows up only
 * where its route can be opened.
 */
const teacherWork: TeacherWork[] = [
  {
    opens: 'MarkAttendance',
    icon: 'check',
    tone: 'ok',
    title: secretaryHub.attendance,
    hint: secretaryHub.attendanceHint,
    testID: 'secretary-hub-attendance',
  },
  {
    opens: 'DailyAttendanceRoster',
    icon: 'finger',
    tone: 'sec',
    title: secretaryHub.dailyAttendance,
    hint: secretaryHub.dailyAttendanceHint,
    testID: 'secretary-hub-daily-attendance',
  },
  {
    opens: 'MyAssessments',
    icon: 'clipboard',
    tone: 'acc',
    title: secretaryHub.myAssessments,
    hint: secretaryHub.myAssessmentsHint,
    testID: 'secretary-hub-my-assessments',
  },
];

/**
 * What a secretary can do for a teacher. The screens that it opens act for the same teacher, because this one stays
 * mounted below them.
 */
export function SecretaryActingHubScreen() {
  const navigation = useAppNavigation();
  const { teacherId, teacherName } = useRoute<RouteProp<ActingRoutes, 'SecretaryActingHub'>>().params;
  // The rows pass no teacher when they open a route, so this call is what ties the opened work to
  // the teacher chosen in the picker.
  useSetActingTeacher(teacherId, teacherName);

  // Routes that can't be opened from here are left out instead of being shown as dead rows. If
  // only MarkAttendance and MyAssessments can be opened, those two remain, in that order.
  const offered = teacherWork.filter(({ opens }) => canOpen(navigation, opens));
  return (
    <Screen scroll edges={['left', 'right', 'bottom']}>
      <View style={styles.banner}>
        <ActingBanner
          label={`${secretaryHub.actingAs} ${teacherName}`}
          actionLabel={secretaryHub.switchTeacher}
          onAction={() => openRoute(navigation, 'SecretaryTeacherPicker')}
          testID="secretary-hub-switch-teacher"
        />
      </View>
      <GroupCard>
        {offered.map(({ opens, icon, tone, title, hint, testID }) => (
          <Row
            key={opens}
            leading={<Well icon={icon} tone={tone} />}
            title={title}
            subtitle={hint}
            onPress={() => openRoute(navigation, opens)}
            testID={testID}
          />
        ))}
      </GroupCard>
    </Screen>
  );
}

const styles = StyleSheet.create({
  // Cancels the padding of the screen, because the banner has its own and the teacher's name needs the room.
  banner: { marginHorizontal: -spacing.md },
});
