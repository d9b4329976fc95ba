/*
 * Shows the salaries of all staff for one month and starts single payments, salary changes and a
 * payment run for everyone due. The chosen month selects the board that useStaffPayroll loads, and
 * the list, the counts on the filter chips and the items of the run are all derived from that one
 * result. A row opens the payment or salary sheet with itself as the subject, or leads to the
 * employee's own page with the month passed along. Until data arrives the staff list counts as
 * empty, so what depends on it is held back or shown without numbers.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useState } from 'react';

import { money } from '../../../core/money';
import { useSuggested } from '../../../core/useSuggested';
import { Card, EmptyNote, Notice, Screen } from '../../../ui';
import { ChoiceChips } from '../../../ui/formkit';
import { LongList } from '../../../ui/lists';
import { GuideCard, type GuideStep } from '../../../ui/money';
import { useSheet } from '../../../ui/overlays';
import { currentMonth } from '../months';
import { MonthSwitcher } from '../parts/MonthSwitcher';
import { StaffBulkPaySheet } from '../parts/StaffBulkPaySheet';
import { SetupCard, StaffTotals } from '../parts/StaffHead';
import { StaffPaySheet } from '../parts/StaffPaySheet';
import { StaffRow } from '../parts/StaffRow';
import { StaffSalarySheet } from '../parts/StaffSalarySheet';
import { type BulkPayoutItem, useStaffPayroll } from '../queries';
import type { StaffPayrollRow, StaffPayrollStatus } from '../records';
import type { PayrollRoutes } from '../routes';

/**
 * 'ALL' is not a status of a row; it exists only here and in the filter state, and ofStatus
 * handles it apart.
 */
const FILTERS: readonly { key: StaffPayrollStatus | 'ALL'; label: string }[] = [
  { key: 'ALL', label: 'الكل' },
  { key: 'DUE', label: 'مستحقّ' },
  { key: 'PAID', label: 'مصروف' },
  { key: 'NO_SALARY', label: 'بلا راتب' },
];

/**
 * The steps follow the order of the work: set a salary once, pay each month, then find the payment
 * in the cash box.
 */
const GUIDE: readonly GuideStep[] = [
  {
    icon: 'create-outline',
    title: 'حدّد الراتب مرّة واحدة',
    body: '«حدّد الراتب» على بطاقة الموظف — اكتب الراتب الشهري واختر من أيّ شهر يبدأ.',
  },
  {
    icon: 'cash-outline',
    title: 'اصرف آخر كل شهر',
    body: '«صرف» على بطاقة الموظف، أو «صرف رواتب الكل» أعلاه. المبلغ جاهز ويمكن تعديله بسبب (خصم، مكافأة…).',
  },
  {
    icon: 'file-tray-full-outline',
    title: 'يخرج من الصندوق تلقائياً',
    body: 'كل صرف يُسجَّل في الصندوق «راتب موظف» ويصل الموظف إشعار. الخطأ يُعكَس من ملف الموظف.',
  },
];

/** The monthly salaries of all staff, with who is paid and who is due. */
export function StaffPayrollScreen({ navigation }: NativeStackScreenProps<PayrollRoutes, 'StaffPayroll'>) {
  // Shared by the board, the sheets and the link to the detail page, so they all act on the month
  // on display.
  const [month, setMonth] = useSuggested(currentMonth);
  // Changes only which rows are listed. The totals, the setup card and the payment run still cover
  // the whole staff.
  const [filter, setFilter] = useState<StaffPayrollStatus | 'ALL'>('ALL');
  const board = useStaffPayroll(month);
  const { data } = board;
  const staff = data?.staff ?? [];
  // Filters the loaded rows without another request, and serves both the list and the numbers on
  // the chips.
  const ofStatus = (status: StaffPayrollStatus | 'ALL') =>
    status === 'ALL' ? staff : staff.filter((row) => row.status === status);
  // With 5 employees of whom 2 have the status NO_SALARY this is 3, and because 3 is less than 5
  // the setup card appears. When everyone has a salary the two numbers are equal and the card goes
  // away.
  const withSalary = staff.length - ofStatus('NO_SALARY').length;
  // Filtering and converting happen in one pass: an empty array drops a due row whose salary is
  // null, so money() never gets one. The check is for null and not for falsiness, so a salary of 0
  // would stay in. The length of this list is also the number passed to the totals as payable.
  const due = ofStatus('DUE').flatMap(({ userId, fullName, salary }): BulkPayoutItem[] =>
    salary == null ? [] : [{ userId, fullName, amount: money(salary) }],
  );
  // The guide starts expanded only while no salary is set yet.
  const [isNew] = useState(() => !!data && withSalary === 0);
  // The subject is the row that was pressed, and its salary already belongs to the month on
  // display. That is why salaryFor ignores its argument here, where the sheet isn't told to allow
  // a change of month.
  const payment = useSheet<StaffPayrollRow>();
  const salary = useSheet<StaffPayrollRow>();
  // A run has no single row as its subject, so it is rendered by its opening number instead. The
  // items it gets are the current due list, which is computed anew on each render.
  const run = useSheet<undefined>();

  return (
    <Screen padded={false} edges={['left', 'right', 'bottom']}>
      <LongList
        query={board}
        failureTitle="تعذّر تحميل الرواتب"
        data={ofStatus(filter)}
        keyOf={({ userId }) => userId}
        gap={8}
        renderItem={(row) => (
          <StaffRow
            row={row}
            payable={!!data?.payable}
            onOpen={({ userId, fullName }) => navigation.navigate('StaffPayrollDetail', { userId, fullName, month })}
            onPay={payment.open}
            onSetSalary={salary.open}
          />
        )}
        header={
          <>
            <MonthSwitcher month={month} onChange={setMonth} />
            {data && withSalary < staff.length && <SetupCard staff={staff} withSalary={withSalary} />}
            <StaffTotals
              month={month}
              data={data}
              withSalary={withSalary}
              payable={due.length}
              onPayAll={() => run.open(undefined)}
            />
            {data && !data.payable && <Notice>شهرٌ لم يبدأ بعد — يُعرض ولا يُصرف.</Notice>}
            <GuideCard title="كيف تعمل رواتب الموظفين؟" steps={GUIDE} initiallyOpen={isNew} testID="staff-guide" />
            <ChoiceChips
              options={FILTERS.map(({ key, label }) => ({
                key,
                label: data ? `${label} ${ofStatus(key).length}` : label,
              }))}
              value={filter}
              onChange={setFilter}
              testID="staff-filter"
            />
          </>
        }
        empty={
          <Card>
            <EmptyNote icon="users" text={filter === 'ALL' ? 'لا موظفين' : 'لا موظفين بهذه الحالة'} />
          </Card>
        }
      />
      {payment.subject && (
        <StaffPaySheet
          key={`payment ${payment.opening}`}
          visible={payment.visible}
          member={payment.subject}
          salaryFor={() => payment.subject!.salary}
          initialMonth={month}
          onClose={payment.onClose}
        />
      )}
      {salary.subject && (
        <StaffSalarySheet
          key={`salary ${salary.opening}`}
          visible={salary.visible}
          member={salary.subject}
          currentSalary={salary.subject.salary}
          month={month}
          onClose={salary.onClose}
        />
      )}
      {run.opening > 0 && (
        <StaffBulkPaySheet
          key={`run ${run.opening}`}
          visible={run.visible}
          month={month}
          items={due}
          onClose={run.onClose}
        />
      )}
    </Screen>
  );
}
