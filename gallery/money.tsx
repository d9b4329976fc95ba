/*
 * Shows the cash box charts, the payroll cards and the money sheets on fixed sample data. The
 * cards and charts are drawn directly, while the sheets stay in the tree and are shown by the row
 * of buttons through one shared piece of state. The query client wraps everything, because query
 * hooks throw without a provider above them. The sample figures agree with one another, so change
 * related amounts together.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { useState } from 'react';

import { CashFlowChart } from '../features/cashBox/parts/CashFlowChart';
import { CashMovement } from '../features/cashBox/parts/report/CashMovement';
import { MethodDonut } from '../features/cashBox/parts/report/MethodDonut';
import { MonthlyCollectionsChart } from '../features/cashBox/parts/report/MonthlyCollectionsChart';
import { AdvanceCard, PayoutCard } from '../features/payroll/parts/PaidCards';
import { PayoutSheet } from '../features/payroll/parts/PayoutSheet';
import { SessionSheet } from '../features/payroll/parts/SessionSheet';
import { StaffBulkPaySheet } from '../features/payroll/parts/StaffBulkPaySheet';
import { StaffPayoutCard } from '../features/payroll/parts/StaffPayoutCard';
import { StaffPaySheet } from '../features/payroll/parts/StaffPaySheet';
import { StaffSalarySheet } from '../features/payroll/parts/StaffSalarySheet';
import type { PayrollSession, StaffPayout, TeacherPayrollMonth } from '../features/payroll/records';
import { Button } from '../ui';
import { ReversalDialog } from '../ui/money';
import { Shown } from './Shown';

const press = () => {};
/**
 * Created once at module level, so a render of the page does not replace the client and drop its
 * cache.
 */
const cache = new QueryClient();

/**
 * Indexes 0 to 30 become 1 to 31 March, padded so that day 1 reads '01'. Index 12, the 13th, has
 * in 80,000 and out 900,000, far above the other days, whose out is at most 60,000. Indexes 0, 15
 * and 30 have neither in nor out.
 */
const days = Array.from({ length: 31 }, (_, index) => ({
  date: `2026-03-${String(index + 1).padStart(2, '0')}`,
  in: (index % 5) * 40_000,
  out: index === 12 ? 900_000 : (index % 3) * 30_000,
  count: index % 5,
}));
/**
 * The four amounts repeat, so months 4, 8 and 12 all reach 9,000,000, the peak passed to the
 * chart, and month 4 is also the highlighted one. Months 3, 7 and 11 hold 12,000, barely visible
 * beside it. The remainder stays within 0 to 3, which justifies the non-null assertion.
 */
const months = Array.from({ length: 12 }, (_, index) => ({
  month: index + 1,
  collected: [0, 4_500_000, 12_000, 9_000_000][index % 4]!,
}));

const session: PayrollSession = {
  id: 'session',
  date: '2026-03-05',
  startTime: '08:00',
  endTime: '08:45',
  subjectName: 'الرياضيات',
  sectionName: 'الصف التاسع · أ',
  origin: 'SCHEDULE',
  basis: 'MANUAL',
  status: 'COUNTED',
  statusReason: 'حضر ولم يبصم',
  decidedByName: 'ماهر النجار',
  rate: 15_000,
  amount: 15_000,
  paid: false,
};
/**
 * The totals are written by hand, not summed from sessions, which lists a single one. They still
 * agree: 32 counted plus 1 extra make 33 sessions, 33 at 15,000 make 495,000, and taking off
 * 10,000 leaves 485,000.
 */
const teacher: TeacherPayrollMonth = {
  teacher: { id: 'teacher', fullName: 'خالد الدمشقي' },
  currentRate: 15_000,
  summary: {
    amount: 495_000,
    paidAmount: 10_000,
    unpaidAmount: 485_000,
    sessions: { counted: 32, excluded: 1, extra: 1, noEvidence: 2 },
  },
  sessions: [session],
  due: { amount: 495_000, netAmount: 485_000, advanceOutstanding: 10_000, sessions: 33, unpricedSessions: 0 },
  rates: [],
  payouts: [],
};
/**
 * The breakdown adds up to the header: 20 and 23 sessions at 12,000 give 240,000 and 276,000,
 * together 516,000 for 43 sessions. The const assertion keeps status a literal but also makes
 * breakdown a readonly tuple, which is why the first card is given a copy.
 */
const payout = {
  id: 'payout',
  amount: 516_000,
  status: 'PAID',
  sessionsCount: 43,
  upTo: '2026-02-28',
  paidAt: '2026-03-01T09:00:00Z',
  paidByName: 'ماهر النجار',
  advancesApplied: 16_000,
  breakdown: [
    { sessions: 20, rate: 12_000 },
    { sessions: 23, rate: 12_000 },
  ],
} as const;
const advance = { id: 'advance', amount: 16_000, appliedAmount: 0, status: 'PAID', paidAt: '2026-03-01' } as const;
/**
 * Amounts are decimal strings here, unlike the numbers in the teacher payout. The amount is half
 * the base, matching the note about half a month.
 */
const salary: StaffPayout = {
  id: 'salary',
  month: '2026-02',
  amount: '375000.00',
  baseAmount: '750000.00',
  method: 'CASH',
  status: 'PAID',
  paidAt: '2026-03-01T09:00:00Z',
  paidByName: 'ماهر النجار',
  note: 'نصف شهر',
};
const member = { userId: 'member', fullName: 'رنا القدسي' };
/**
 * Must be spread after the payout, because the later status replaces 'PAID'.
 */
const reversed = { status: 'REVERSED', reversedByName: 'سامر الحلبي', reversalReason: 'صُرف بالخطأ' } as const;

/**
 * The donuts use the number of shares as their key, so the lists need different lengths, and three
 * colours allow three shares at most. In the cash movement, 1,320,000 in less 2,000,000 out gives
 * the net of -680,000. The staff pay sheet starts on a month that is also in paidMonths.
 */
export default function MoneyPage() {
  // Index 19 of the days, with in 160,000, out 30,000 and a count of 4. Only the first chart
  // receives the selection.
  const [day, setDay] = useState<string | undefined>('2026-03-20');
  // The name of the sheet to show, or '' for none; a single string means two sheets are never
  // asked to show together.
  const [open, setOpen] = useState('');
  // Gives a sheet its visible flag and close handler. Pressing 'pay' sets open to 'pay', so
  // sheet('pay') turns visible and the rest stay hidden. The names in the button list must match
  // those passed here, or a button opens nothing.
  const sheet = (name: string) => ({ visible: open === name, onClose: () => setOpen('') });
  return (
    <QueryClientProvider client={cache}>
      <Shown name="CashFlowChart: a month with a day picked, a few days, nothing moved">
        <CashFlowChart days={days} selected={day} onSelect={setDay} availableWidth={326} />
        <CashFlowChart days={days.slice(0, 4)} availableWidth={326} />
        <CashFlowChart
          days={days.slice(0, 7).map(({ date }) => ({ date, in: 0, out: 0, count: 0 }))}
          availableWidth={326}
        />
      </Shown>
      <Shown name="MonthlyCollectionsChart: several peaks, nothing yet">
        <MonthlyCollectionsChart months={months} peak={9_000_000} highlightMonth={4} />
        <MonthlyCollectionsChart
          months={months.map(({ month }) => ({ month, collected: 0 }))}
          peak={0}
          highlightMonth={4}
        />
      </Shown>
      <Shown name="MethodDonut: a small share, one share, none" row>
        {[[70, 29, 0.2], [1], []].map((shares) => (
          <MethodDonut
            key={shares.length}
            data={shares.map((value, index) => ({
              key: `${index}`,
              value,
              color: ['#1d4f8f', '#4ba3e3', '#e8b23e'][index]!,
            }))}
            centerValue="1.32 مليون"
            centerLabel="ل.س"
          />
        ))}
      </Shown>
      <Shown name="CashMovement: more went out than came in">
        <CashMovement
          inLines={[{ label: 'رسوم الطلاب المحصَّلة', value: 1_320_000, icon: 'school-outline' }]}
          outLines={[
            { label: 'رواتب الأساتذة', value: 2_000_000, icon: 'person-outline' },
            { label: 'مصاريف أخرى', value: 0, icon: 'receipt-outline' },
          ]}
          net={-680_000}
        />
      </Shown>
      <Shown name="AdvanceCard, PayoutCard: paid, taken back">
        <AdvanceCard advance={advance} onReverse={press} />
        <PayoutCard payout={{ ...payout, breakdown: [...payout.breakdown] }} onReverse={press} />
        <PayoutCard payout={{ ...payout, ...reversed, breakdown: [] }} onReverse={press} />
      </Shown>
      <Shown name="StaffPayoutCard: paid and taken back, in the books and on the own page">
        {[press, undefined].flatMap((onReverse, index) => [
          <StaffPayoutCard key={`paid ${index}`} payout={salary} onReverse={onReverse} />,
          <StaffPayoutCard key={`back ${index}`} payout={{ ...salary, ...reversed }} onReverse={onReverse} />,
        ])}
      </Shown>
      <Shown name="The sheets" row>
        {['session', 'payout', 'salary', 'pay', 'run', 'reverse'].map((name) => (
          <Button key={name} label={name} onPress={() => setOpen(name)} testID={`open-${name}`} />
        ))}
      </Shown>
      <SessionSheet teacherName="" {...sheet('session')} session={session} />
      <PayoutSheet {...sheet('payout')} data={teacher} month="2026-03" onEditRate={press} />
      <StaffSalarySheet {...sheet('salary')} member={member} currentSalary="750000.00" month="2026-03" />
      <StaffPaySheet
        {...sheet('pay')}
        member={member}
        salaryFor={() => '750000.00'}
        paidMonths={['2026-03']}
        initialMonth="2026-03"
        allowMonthChange
      />
      <StaffBulkPaySheet {...sheet('run')} month="2026-03" items={[{ ...member, amount: 750_000 }]} />
      <ReversalDialog
        {...sheet('reverse')}
        title="عكس الصرف"
        text="يعود المبلغ إلى الصندوق."
        placeholder="سبب العكس"
        confirmLabel="تأكيد العكس"
        busyLabel="...جارٍ العكس"
        reverse={async () => undefined}
      />
    </QueryClientProvider>
  );
}
