/*
 * Shows a grid of shortcuts to the attendance settings and oversight screens. A constant table
 * describes the tiles, and the component adds to each entry the press handler that opens its
 * route.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { type ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';

import { openRoute, type PlainRoute } from '../../../core/navigation';
import { QuickAction, Screen } from '../../../ui';
import type { AttendanceAdminRoutes } from '../routes';

/**
 * `onPress` is left out because the screen derives it from `opens`, so an entry is plain data.
 */
type Action = Omit<ComponentProps<typeof QuickAction>, 'onPress'> & {
  opens: PlainRoute;
};

/**
 * `openRoute` gets a name and no parameters, so a route that needs some doesn't belong here. The
 * name is also the React key and part of the test ID, so it may appear once.
 */
const ACTIONS: Action[] = [
  { opens: 'AttendancePolicyList', label: 'سياسة الدوام', icon: 'options-outline', tone: 'primary' },
  { opens: 'DailyAttendanceOversight', label: 'الدوام اليومي', icon: 'finger-print-outline', tone: 'warning' },
  { opens: 'StaffAttendanceOversight', label: 'دوام المعلّمين', icon: 'people-outline', tone: 'success' },
  { opens: 'StaffAttendanceSettings', label: 'إعدادات دوام الموظّفين', icon: 'settings-outline', tone: 'neutral' },
  { opens: 'SessionAttendanceSettings', label: 'تأخير حضور الحصة', icon: 'time-outline', tone: 'neutral' },
];

export function AttendanceAdminMenuScreen({
  navigation,
}: NativeStackScreenProps<AttendanceAdminRoutes, 'AttendanceAdminMenu'>) {
  return (
    <Screen scroll edges={['left', 'right', 'bottom']}>
      <View style={styles.grid}>
        {ACTIONS.map(({ opens, ...action }) => (
          <QuickAction
            key={opens}
            {...action}
            onPress={() => openRoute(navigation, opens)}
            testID={`attendance-${opens}`}
          />
        ))}
      </View>
    </Screen>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 16 },
});
