/*
 * Loads the signed-in employee's payroll file and lists it from top to bottom: the salary, the
 * payments and the earlier salaries. One query feeds all of it, and pulling down refetches that
 * same query. Nothing can be changed here, since the payout cards get no onReverse.
 */
import { Card, EmptyNote, Screen, SectionLabel } from '../../../ui';
import { Loaded } from '../../../ui/lists';
import { SalaryHero } from '../parts/SalaryHero';
import { SalaryHistory } from '../parts/SalaryHistory';
import { StaffPayoutCard } from '../parts/StaffPayoutCard';
import { useMyStaffPayroll } from '../queries';

/** An employee's own salary and payments. */
export function MyStaffPayrollScreen() {
  // An empty payout list gets a note, but the salary history is left out entirely unless it has at
  // least two entries.
  const file = useMyStaffPayroll();
  return (
    <Screen scroll edges={['left', 'right', 'bottom']} onRefresh={file.refetch}>
      <Loaded query={file} failureTitle="تعذّر تحميل راتبك">
        {(data) => (
          <>
            <SalaryHero file={data} isOwn />
            <SectionLabel>ما صُرف لي</SectionLabel>
            {data.payouts.length === 0 && (
              <Card>
                <EmptyNote icon="receipt" text="لم يُصرف لك راتب بعد." />
              </Card>
            )}
            {data.payouts.map((payout) => (
              <StaffPayoutCard key={payout.id} payout={payout} />
            ))}
            {data.salaries.length > 1 && (
              <>
                <SectionLabel>تاريخ الراتب</SectionLabel>
                <SalaryHistory salaries={data.salaries} />
              </>
            )}
          </>
        )}
      </Loaded>
    </Screen>
  );
}
