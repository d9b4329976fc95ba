/*
 * Shows the result of a feasibility check as coloured boxes: one success box when there are no
 * issues, otherwise one box per issue. The sheet sorts the issues, and Issue picks the colours,
 * figures and fix button from the level. Fixing is left to the caller through onFix.
 */
import { StyleSheet, View } from 'react-native';

import { colors, DButton, radius, Text, typography } from '../../../../ui';
import { Ionicon } from '../../../../ui/icons';
import type { Feasibility, FeasibilityIssue } from '../../records';

interface Props {
  result: Feasibility;
  /** Undefined for people who may only read. */
  onFix?: (issue: FeasibilityIssue) => void;
}

/** Lists the problems, errors first. Each error links to the screen where it can be fixed. */
export function FeasibilitySheet({ result: { issues }, onFix }: Props) {
  // Success depends on the empty list alone; no other field of the result is read here.
  if (issues.length === 0) {
    return (
      <View style={[styles.box, styles.success]}>
        <Ionicon name="checkmark-circle" size={20} color={colors.success} />
        <Text style={styles.message}>الفحص مكتمل بلا ملاحظات — الجدول قابل للتوليد.</Text>
      </View>
    );
  }
  const isError = ({ level }: FeasibilityIssue) => level === 'ERROR';
  // Two filters keep the given order within each group: warning A, error B, warning C, error D
  // becomes B, D, A, C.
  const errorsFirst = [...issues.filter(isError), ...issues.filter((issue) => !isError(issue))];
  // The index at the end of the key keeps it unique when two issues share a scope and refId.
  return errorsFirst.map((issue, index) => (
    <Issue key={`${issue.scope}-${issue.refId ?? index}-${index}`} issue={issue} onFix={onFix} />
  ));
}

/**
 * Any level other than ERROR is drawn as a warning and gets no fix button. The figures need both
 * numbers, and `!= null` lets 0 through, so "required 5, available 0" is still shown.
 */
function Issue({ issue, onFix }: { issue: FeasibilityIssue; onFix?: Props['onFix'] }) {
  const { level, message, required, available } = issue;
  const isError = level === 'ERROR';
  return (
    <View style={[styles.box, isError ? styles.error : styles.warning]}>
      <Ionicon name={isError ? 'close-circle' : 'warning'} size={20} color={isError ? colors.danger : colors.warning} />
      <View style={styles.body}>
        <Text style={styles.message}>{message}</Text>
        {required != null && available != null && (
          <Text style={styles.figures}>
            المطلوب {required} · المتاح {available}
          </Text>
        )}
        {isError && onFix && (
          <DButton label="إصلاح" variant="ghost" small style={styles.fix} onPress={() => onFix(issue)} />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flexDirection: 'row', gap: 10, padding: 12, borderWidth: 1, borderRadius: radius.md },
  success: { backgroundColor: colors.successSoft, borderColor: colors.successBorder },
  error: { backgroundColor: colors.dangerSoft, borderColor: colors.dangerBorder },
  warning: { backgroundColor: colors.warningSoft, borderColor: colors.warningBorder },
  body: { flex: 1, gap: 6 },
  message: { ...typography.body, flexShrink: 1, color: colors.text },
  figures: { ...typography.caption, color: colors.textMuted },
  fix: { alignSelf: 'flex-start' },
});
