/*
 * Shows one student as a row with a detail line, which becomes a checkbox once a press handler is
 * passed.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';

import { Row, SelectionCheckbox } from '../../../../ui';
import type { StudentRow } from '../../../students/records';

interface Props {
  student: StudentRow;
  /** The line under the name. */
  detail: string;
  /** Makes the row a checkbox. */
  onPress?: (student: StudentRow) => void;
  /**
   * Has an effect only together with onPress; undefined then counts as unchecked.
   */
  checked?: boolean;
  dim?: boolean;
  testID?: string;
}

/** Memoized, because the list may be long. */
export const StudentLine = memo(function StudentLine({ student, detail, onPress, checked, dim, testID }: Props) {
  return (
    <Row
      testID={testID}
      title={student.fullName}
      subtitle={detail}
      style={[styles.line, dim && styles.dim]}
      {...(onPress && {
        checked: !!checked,
        leading: <SelectionCheckbox checked={!!checked} />,
        // Hands over the student, so that a parent can pass one stable function to all rows. A new
        // function on each render would defeat the memo.
        onPress: () => onPress(student),
      })}
    />
  );
});

const styles = StyleSheet.create({
  line: { paddingHorizontal: 8, borderRadius: 10 },
  dim: { opacity: 0.45 },
});
