/*
 * Draws one student in the balances list: identity and status pill on top, a balance line that
 * depends on the status, and at most one action button. The status picks both the line and the
 * button, and the next instalment supplies their date and amount. Presses hand the whole row back
 * to the list through the callbacks.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { formatDate } from '../../../../core/dates';
import { formatMoney } from '../../../../core/money';
import { readable, theme } from '../../../../core/theme/engine';
import { DButton, radius, Text } from '../../../../ui';
import { Press } from '../../../../ui/board';
import { Ionicon } from '../../../../ui/icons';
import { PAID_COLOR, Pill } from '../../../../ui/money';
import type { StudentBalance } from '../../records';
import { BALANCE_STATUS_META } from '../../statusMeta';

/**
 * Each callback receives the row, so one function can serve the whole list. Keep their identity
 * stable between renders: memo compares props shallowly, and a new function would re-render every
 * row.
 */
export interface StudentRowActions {
  onOpen: (row: StudentBalance) => void;
  /** Opens the payment form for the next instalment. */
  onCollect: (row: StudentBalance) => void;
  onAssign: (row: StudentBalance) => void;
}

type Props = StudentRowActions & { row: StudentBalance };

/**
 * One student with their balance and the suggested action. Memoized, so that typing a search doesn't re-render every
 * row, and drawn with plain borders instead of chalk, which is too slow for a list of hundreds.
 */
export const StudentRow = memo(function StudentRow({ row, onOpen, onCollect, onAssign }: Props) {
  const { ink, ink2, glass, glassLine, primarySoft, primaryText } = theme();
  const { studentId, fullName, academicNumber, gradeName, sectionName, status, nextInstallment: next } = row;
  // A newer server may send statuses that this version doesn't know.
  const meta = BALANCE_STATUS_META[status] as (typeof BALANCE_STATUS_META)['OWING'] | undefined;
  // The button is a sibling of the pressable content, not inside it, so pressing it doesn't also
  // open the student. Without a plan it assigns one; otherwise it collects, unless all is paid or
  // there is no next instalment. Its amount is what remains of that instalment, not the whole
  // balance. A status missing from the metadata loses its pill but can still get the collect
  // button. A blank name has no first letter, so the avatar shows "؟".
  return (
    <View style={[styles.card, { backgroundColor: glass, borderColor: glassLine }]}>
      <Press onPress={() => onOpen(row)} style={styles.content} testID={`fees-row-${studentId}`}>
        <View style={styles.line}>
          <View aria-hidden style={[styles.avatar, { backgroundColor: primarySoft }]}>
            <Text style={[styles.name, { color: primaryText }]}>{fullName.trim()[0] ?? '؟'}</Text>
          </View>
          <View style={styles.fill}>
            <Text numberOfLines={1} style={[styles.name, { color: ink }]}>
              {fullName}
            </Text>
            <Text style={[styles.detail, { color: ink2 }]}>
              {[gradeName, sectionName, academicNumber].filter(Boolean).join(' · ')}
            </Text>
          </View>
          {meta && <Pill {...meta} />}
        </View>
        <Balance row={row} />
      </Press>
      {status === 'NO_PLAN' ? (
        <DButton
          block
          label="إسناد خطة"
          icon="plus"
          variant="soft"
          onPress={() => onAssign(row)}
          testID={`fees-assign-${studentId}`}
        />
      ) : (
        status !== 'PAID_UP' &&
        next && (
          <DButton
            block
            label={`تحصيل ${formatMoney(next.remaining)}`}
            icon="cash"
            variant={next.overdue ? 'danger' : 'primary'}
            onPress={() => onCollect(row)}
            testID={`fees-collect-${studentId}`}
          />
        )
      )}
    </View>
  );
});

/**
 * The cases are checked in order: no plan, then paid up, then whatever else has a next instalment.
 * The last one also covers unknown statuses.
 */
function Balance({ row: { status, totalPaid, remaining, nextInstallment: next } }: Pick<Props, 'row'>) {
  const { ink, ink2, primarySoft } = theme();
  if (status === 'NO_PLAN') return <Text style={[styles.detail, { color: ink2 }]}>لا أقساط عليه بعد</Text>;
  if (status === 'PAID_UP') {
    const green = readable(PAID_COLOR);
    return (
      <View style={styles.line}>
        <Ionicon name="checkmark-circle" size={16} color={green} />
        <Text style={[styles.fill, styles.detail, { color: green }]}>
          {`كل أقساطه مسدَّدة · ${formatMoney(totalPaid)}`}
        </Text>
      </View>
    );
  }
  // Nothing is drawn without a next instalment, in step with the collect button, which is missing
  // in the same case.
  if (!next) return null;
  // The verb is past tense for an overdue instalment and present for one still to come. The second
  // line gives the student's whole remaining balance, which can be more than the button's amount.
  return (
    <View style={[styles.next, { backgroundColor: primarySoft }]}>
      <Text style={[styles.detail, { color: ink }]}>
        {`القسط ${next.sequence} · ${next.overdue ? 'استحقّ' : 'يستحقّ'} ${formatDate(next.dueDate)}`}
      </Text>
      <Text style={[styles.detail, { color: ink2 }]}>{`إجمالي ما عليه ${formatMoney(remaining)}`}</Text>
    </View>
  );
}

/**
 * The avatar's radius of 19 is half its side of 38, which makes it a circle. Keep that ratio if
 * the size changes.
 */
const styles = StyleSheet.create({
  card: { gap: 8, padding: 12, borderWidth: 1, borderRadius: 16 },
  content: { gap: 10, justifyContent: 'center', minHeight: 44 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  avatar: { width: 38, height: 38, borderRadius: 19, alignItems: 'center', justifyContent: 'center' },
  fill: { flex: 1, minWidth: 0 },
  name: { fontSize: 15, fontWeight: '700' },
  detail: { fontSize: 12.5 },
  next: { gap: 2, padding: 10, borderRadius: radius.sm },
});
