/*
 * Draws one card from the overdue instalments: a first row with the totals, then the three that
 * are the longest overdue. An error takes the place of the totals in the first row, but rows that
 * are still there stay listed below it. Presses are only reported to the parent, which decides
 * where they lead.
 */
import { getErrorMessage } from '../../core/http/errors';
import { formatMoney } from '../../core/money';
import { arrearsTotals } from '../../features/fees/arrears';
import type { ArrearsRow } from '../../features/fees/records';
import { GroupCard, InitialsAvatar, Money, Row, theme, Well } from '../../ui';
import type { Reading } from '../../ui/lists';

interface Props {
  query: Reading<ArrearsRow[]>;
  onOpen: () => void;
  onStudent: (student: { studentId: string; studentName: string }) => void;
}

/** The total overdue amount, with the three students who have been overdue the longest. */
export function ArrearsGroup({ query, onOpen, onStudent }: Props) {
  const { data: rows, error } = query;
  // Copied first, because sort changes an array in place and the rows belong to the query. Each
  // row is one instalment, so a student with several can take more than one place.
  const worst = [...(rows ?? [])].sort((a, b) => b.daysOverdue - a.daysOverdue).slice(0, 3);
  return (
    <GroupCard>
      <Row
        leading={<Well icon="alert" tone="bad" />}
        title="الذمم المتأخّرة"
        subtitle={error ? getErrorMessage(error) : rows ? summaryOf(rows) : '...جارٍ التحميل'}
        onPress={onOpen}
        testID="home-arrears"
      />
      {worst.map(({ studentId, studentName, installmentSequence, feePlanName, dueDate, daysOverdue, remaining }) => (
        <Row
          // Includes the due date, because plans of different years can have the same name.
          key={`${studentId} ${feePlanName} ${installmentSequence} ${dueDate}`}
          leading={<InitialsAvatar name={studentName} tone="sec" />}
          title={studentName}
          subtitle={`القسط ${installmentSequence} · ${feePlanName} · متأخر ${daysOverdue} يوماً`}
          trailing={<Money amount={remaining} size={13} style={{ color: theme().danger }} />}
          onPress={() => onStudent({ studentId, studentName })}
        />
      ))}
    </GroupCard>
  );
}

/**
 * Called only with loaded rows, so an empty list means that nothing is overdue and not that
 * loading goes on.
 */
function summaryOf(rows: ArrearsRow[]) {
  const { students, amount } = arrearsTotals(rows);
  return rows.length > 0
    ? `${students} طلاب · ${formatMoney(amount)} تجاوزت موعدها`
    : 'لا أقساط متأخّرة — كل المستحقّ حتى اليوم مسدَّد.';
}
