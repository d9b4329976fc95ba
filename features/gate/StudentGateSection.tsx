/*
 * Puts the two fingerprint actions of a student on one card: deleting the fingerprint, and linking
 * the student to a number on a device. The second is a button that appears if `canOpen` finds the
 * Study area within reach.
 */
import { StyleSheet } from 'react-native';

import { canOpen, openNested, useAppNavigation } from '../../core/navigation';
import { Button } from '../../ui';
import { SectionLabel, Surface } from '../../ui/student';
import { DeleteFingerprintTemplateConfirmation } from './DeleteFingerprintTemplateConfirmation';

type Props = { student: { id: string; fullName: string } };

/** The gate section of a student's file: their fingerprint and its devices. */
export function StudentGateSection({ student }: Props) {
  const navigation = useAppNavigation();
  // Serves both as the props of the confirmation and as the params of the LinkStudent screen, so
  // the key names must suit both.
  const params = { studentId: student.id, studentName: student.fullName };
  return (
    <>
      <SectionLabel>البصمة وبوابة الدخول</SectionLabel>
      <Surface style={styles.card}>
        <DeleteFingerprintTemplateConfirmation {...params} />
        {canOpen(navigation, 'Study') && (
          <Button
            label="ربط ببصمة جهاز"
            variant="secondary"
            onPress={() => openNested(navigation, ['Study', 'GateDevicesAdmin', 'LinkStudent'], params)}
          />
        )}
      </Surface>
    </>
  );
}

const styles = StyleSheet.create({ card: { gap: 12 } });
