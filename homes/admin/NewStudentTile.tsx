/*
 * Offers a shortcut to the enrolment form if the user holds the permission to create students, and
 * otherwise renders nothing. The dashboard places it for secretaries only.
 */
import { StyleSheet } from 'react-native';

import { openRoute, useAppNavigation } from '../../core/navigation';
import { usePermissions } from '../../features/accounts/queries';
import { Glass, Text, theme, Well } from '../../ui';

/** A button for enrolling a student. Hidden from people who may not. */
export function NewStudentTile() {
  const navigation = useAppNavigation();
  const { can } = usePermissions();
  // Stands after both hooks, because React requires the same hooks to run in each render, whatever
  // the permission turns out to be.
  if (!can('student', 'create')) return null;
  return (
    <Glass
      style={styles.tile}
      accessibilityLabel="طالب جديد"
      onPress={() => openRoute(navigation, 'NewStudent')}
      testID="quick-new-student"
    >
      <Well icon="userPlus" />
      <Text style={[styles.label, { color: theme().ink }]} numberOfLines={1}>
        طالب جديد
      </Text>
    </Glass>
  );
}

const styles = StyleSheet.create({
  tile: { alignSelf: 'flex-start', minWidth: 110, alignItems: 'center', gap: 6, padding: 12 },
  label: { fontSize: 13, fontWeight: '600' },
});
