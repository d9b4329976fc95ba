/*
 * Shows one employee's payroll file and lets the reader set the salary, pay a month or reverse a
 * payment. The outer screen loads the file by the userId of the route, and FileView receives it
 * with the route params once it is there. FileView keeps a sheet state for each action: a button
 * or payout card opens it, and the matching sheet or dialog is then rendered with data from the
 * file. Paid months and the salary of a month are worked out from the loaded lists rather than
 * asked for again.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { StyleSheet, View } from 'react-native';

import { formatMoney } from '../../../core/money';
import { Card, EmptyNote, Notice, Screen, SectionLabel } from '../../../ui';
import { ButtonRow, DButton } from '../../../ui/board';
import { Loaded } from '../../../ui/lists';
import { ReversalDialog } from '../../../ui/money';
import { useSheet } from '../../../ui/overlays';
import { currentMonth, monthLabel } from '../months';
import { SalaryHero } from '../parts/SalaryHero';
import { SalaryHistory } from '../parts/SalaryHistory';
import { StaffPayoutCard } from '../parts/StaffPayoutCard';
import { StaffPaySheet } from '../parts/StaffPaySheet';
import { StaffSalarySheet } from '../parts/StaffSalarySheet';
import { useReverseStaffPayout, useStaffPayrollDetail } from '../queries';
import type { StaffPayout, StaffPayrollFile } from '../records';
import type { PayrollRoutes } from '../routes';
import { salaryForMonth } from '../rules';

/**
 * FileView derives its own props from this type too, so a new route param reaches both.
 */
type Props = NativeStackScreenProps<PayrollRoutes, 'StaffPayrollDetail'>;

/** One employee's salary, payments and salary history. */
export function StaffPayrollDetailScreen({ route }: Props) {
  // The file covers the employee's whole history, so the route's month plays no part in loading
  // it. That month only suggests what to pay.
  const file = useStaffPayrollDetail(route.params.userId);
  return (
    <Screen scroll edges={['left', 'right', 'bottom']} onRefresh={file.refetch}>
      <Loaded query={file} failureTitle="تعذّر تحميل ملف الراتب">
        {(data) => <FileView file={data} {...route.params} />}
      </Loaded>
    </Screen>
  );
}

/**
 * The name comes from the loaded file, not from the optional fullName of the route, so it is there
 * even when the route gave none.
 */
function FileView({ file, userId, month: asked }: Props['route']['params'] & { file: StaffPayrollFile }) {
  const { user, currentSalary, payouts, salaries } = file;
  const member = { userId, fullName: user.fullName };
  // A payout with another status, such as a reversed one, doesn't count, so its month can be
  // offered again. With March PAID and February reversed, the result is March alone: opened for
  // February the payment sheet starts on February, opened for March it starts on the current
  // month.
  const paidMonths = payouts.filter(({ status }) => status === 'PAID').map(({ month }) => month);
  // Opened with no subject, so opening > 0 is the sign that the sheet is needed. It is not tied to
  // visible, which lets the sheet stay mounted while it closes. The number is also part of the
  // key, so a new value mounts a fresh sheet without the earlier input.
  const payment = useSheet<undefined>();
  const salary = useSheet<undefined>();
  // The subject is the payout to reverse. The dialog exists only while there is one, and its
  // amount, month and id are all read from it, which is why the reverse callback can use the
  // non-null assertion.
  const reversal = useSheet<StaffPayout>();
  const { mutateAsync: reverse } = useReverseStaffPayout(user.fullName);
  return (
    <>
      <SalaryHero file={file}>
        <View style={styles.wide}>
          <ButtonRow>
            <DButton
              block
              label={currentSalary ? 'تعديل الراتب' : 'حدّد الراتب'}
              variant="ghost"
              onPress={() => salary.open(undefined)}
              style={styles.button}
              testID="staff-set-salary"
            />
            <DButton
              block
              label="صرف راتب"
              onPress={() => payment.open(undefined)}
              style={styles.button}
              testID="staff-open-pay"
            />
          </ButtonRow>
        </View>
      </SalaryHero>
      {!user.isActive && <Notice tone="warning">هذا الحساب معطَّل — لا يظهر مستحقّاً في لوحة الشهر.</Notice>}
      <SectionLabel>سجلّ الصرف</SectionLabel>
      {payouts.length === 0 && (
        <Card>
          <EmptyNote icon="receipt" text="لم يُصرف له راتب بعد." />
        </Card>
      )}
      {payouts.map((payout) => (
        <StaffPayoutCard key={payout.id} payout={payout} onReverse={reversal.open} />
      ))}
      <SectionLabel>تاريخ الراتب</SectionLabel>
      {salaries.length > 0 ? (
        <SalaryHistory salaries={salaries} showsWhoSet />
      ) : (
        <Card>
          <EmptyNote icon="wallet" text="لا راتب محدَّد بعد — اضغط «حدّد الراتب»." />
        </Card>
      )}
      {payment.opening > 0 && (
        <StaffPaySheet
          key={`payment ${payment.opening}`}
          visible={payment.visible}
          member={member}
          salaryFor={(month) => salaryForMonth(salaries, month)}
          paidMonths={paidMonths}
          initialMonth={asked && !paidMonths.includes(asked) ? asked : currentMonth()}
          allowMonthChange
          onClose={payment.onClose}
        />
      )}
      {salary.opening > 0 && (
        <StaffSalarySheet
          key={`salary ${salary.opening}`}
          visible={salary.visible}
          member={member}
          currentSalary={currentSalary?.monthlyAmount ?? null}
          month={currentMonth()}
          onClose={salary.onClose}
        />
      )}
      {reversal.subject && (
        <ReversalDialog
          key={`reversal ${reversal.opening}`}
          visible={reversal.visible}
          title="عكس صرف الراتب"
          text={`يُعكس صرف ${formatMoney(reversal.subject.amount)} راتب ${monthLabel(reversal.subject.month)}، ويُعكس قيده في الصندوق فيعود المبلغ إلى الرصيد. لا يُحذف شيء — يبقى الصرف في السجلّ بحالة «معكوس» مع سببه.`}
          placeholder="سبب العكس — مثال: صُرف بالخطأ"
          confirmLabel="تأكيد العكس"
          busyLabel="...جارٍ العكس"
          reverse={(reason) => reverse({ payoutId: reversal.subject!.id, reason })}
          onClose={reversal.onClose}
          testID="staff-reverse"
        />
      )}
    </>
  );
}

/**
 * The stretch makes the button row take the full width of the hero, whatever alignment the hero
 * gives its children.
 */
const styles = StyleSheet.create({ wide: { alignSelf: 'stretch' }, button: { paddingHorizontal: 8 } });
