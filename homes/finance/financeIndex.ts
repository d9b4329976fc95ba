/*
 * Builds the menu that leads into the finance screens, as chapters whose entries name the route
 * they open. The fee chapter is the same for everyone, while the second chapter is put together on
 * each call, because one of its entries depends on the person.
 */
import type { RouteChapter, RouteEntry } from '../../ui/navigators';

const fees: RouteChapter = {
  title: 'الأقساط',
  entries: [
    {
      opens: 'FeePlans',
      label: 'خطط الرسوم',
      hint: 'قوالب الأقساط ومواعيدها',
      icon: 'file',
      tone: 'pri',
      testID: 'finance-fee-plans',
    },
    {
      opens: 'BulkAssignFeePlan',
      label: 'إسناد جماعي',
      hint: 'خطة رسوم لشعبة أو صفّ كامل',
      icon: 'users',
      tone: 'acc',
      testID: 'finance-bulk-assign',
    },
    {
      opens: 'Payments',
      label: 'سجل الدفعات',
      hint: 'كل ما سُجِّل وإيصالاته',
      icon: 'receipt',
      tone: 'sec',
      testID: 'finance-payments',
    },
  ],
};

/**
 * `opens` has to be a route name that the navigator registers, and paying.test.tsx finds this
 * entry by its testID.
 */
const cashBox: RouteEntry = {
  opens: 'CashJournal',
  label: 'الصندوق',
  hint: 'كل ما دخل وخرج',
  icon: 'cash',
  tone: 'ok',
  testID: 'finance-cash',
};

const teachers: RouteEntry = {
  opens: 'TeacherPayroll',
  label: 'رواتب الأساتذة',
  hint: 'بعدد الجلسات وسعر كلٍّ منهم',
  icon: 'cap',
  tone: 'pri',
  testID: 'finance-teacher-payroll',
};

/**
 * Stands apart because it is spread in conditionally: without `seesStaffPayroll` the second
 * chapter has two entries, with it three, this one last.
 */
const staff: RouteEntry = {
  opens: 'StaffPayroll',
  label: 'رواتب الموظفين',
  hint: 'راتب شهري ثابت',
  icon: 'box',
  tone: 'sec',
  testID: 'finance-staff-payroll',
};

/** The links to all finance screens. */
export const financeIndex = ({ seesStaffPayroll }: { seesStaffPayroll: boolean }): RouteChapter[] => [
  fees,
  { title: 'الصندوق والرواتب', entries: [cashBox, teachers, ...(seesStaffPayroll ? [staff] : [])] },
];
