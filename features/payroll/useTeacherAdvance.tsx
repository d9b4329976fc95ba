import { Loaded } from '../../ui/lists';
import type { TeacherAdvance } from '../cashBox/entryForm';
import { currentMonth } from './months';
import { SalaryLine, TeacherPick } from './parts/TeacherPick';
import { useCreateTeacherAdvance, usePayrollOverview } from './queries';

/**
 * The payroll's part of the cash entry form: picks a teacher, compares the amount with their salary, and saves the
 * entry as an advance.
 */
export function useTeacherAdvance(): TeacherAdvance {
  const payroll = usePayrollOverview(currentMonth());
  const { mutateAsync: create } = useCreateTeacherAdvance();
  const rowOf = (teacherId?: string) => payroll.data?.teachers.find((row) => row.teacherId === teacherId);
  return {
    renderPick: (teacherId, onPick) => (
      <Loaded query={payroll} failureTitle="تعذّر تحميل الأساتذة">
        {({ teachers }) => <TeacherPick teachers={teachers} picked={rowOf(teacherId)} onPick={onPick} />}
      </Loaded>
    ),
    renderSalary: (teacherId, amount, onFill) => {
      const row = rowOf(teacherId);
      return row && <SalaryLine row={row} amount={amount} onFill={onFill} />;
    },
    create: (teacherId, body) => create({ teacherId, fullName: rowOf(teacherId)?.fullName, body }),
  };
}
