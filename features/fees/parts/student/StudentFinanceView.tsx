/*
 * Brings together the balance, plans, instalments and receipts of one student. Four queries feed
 * the page, and each section shows what its own query has delivered, so one failure costs a
 * warning and not the whole page. A full-screen error or loading view appears only while there is
 * nothing financial to show. The instalments are sorted once, and both the next step and the list
 * work from that order. Paying and assigning lead to other screens through navigation, and
 * receipts are opened in place.
 */
import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';

import { getErrorMessage } from '../../../../core/http/errors';
import { useOneAtATime } from '../../../../core/useOneAtATime';
import { useToday } from '../../../../core/useToday';
import { Card, GroupCard, LoadingView, Notice, Screen, SectionHeader, Text, theme, typography } from '../../../../ui';
import { Loaded } from '../../../../ui/lists';
import { StateView } from '../../../../ui/student';
import { nextToCollect, unpaidFirst } from '../../installments';
import { usePayments, useStudentFeePlans, useStudentFinanceSummary, useStudentInstallments } from '../../queries';
import type { Installment } from '../../records';
import type { FeeRoutes } from '../../routes';
import { useReceipt } from '../useReceipt';
import { FeesHero } from './FeesHero';
import { InstallmentRow } from './InstallmentRow';
import { AllPaid, NextInstallment, NoPlanYet } from './NextStep';
import { ReceiptRow } from './ReceiptRow';
import { StudentPlanCard } from './StudentPlanCard';

interface Props {
  studentId: string;
  /**
   * Shown as the heading if there is one, and handed on to the payment and assignment screens.
   */
  studentName?: string;
  /** Whether payments can be recorded and plans assigned. */
  canManage: boolean;
}

/** All fees of one student, for staff and for the family. */
export function StudentFinanceView({ studentId, studentName, canManage }: Props) {
  const navigation = useNavigation<NavigationProp<FeeRoutes>>();
  const summary = useStudentFinanceSummary(studentId);
  const installments = useStudentInstallments(studentId);
  const plans = useStudentFeePlans(studentId);
  // The receipts section and its count cover the payments returned by this one request, which asks
  // for 50.
  const payments = usePayments({ studentId, limit: 50 });
  // The order matters for messages: if several reads fail, the first failed one in this list is
  // the one reported.
  const reads = [summary, installments, plans, payments];
  const [refresh] = useOneAtATime(() => Promise.all(reads.map(({ refetch }) => refetch())));
  // One hook serves all receipt rows. Comparing its preparedId with the id of each payment marks
  // the row that is waiting.
  const { open, preparedId } = useReceipt();
  // Shared by the next step and all rows, so they judge lateness by the same day.
  const today = useToday();

  const ordered = unpaidFirst(installments.data ?? []);
  const next = nextToCollect(ordered);
  const hasPlans = !!plans.data?.length;
  const receipts = payments.data?.data ?? [];

  const failure = reads.find(({ error }) => error)?.error;
  // These early returns must stay below all hooks, since React needs the same hooks in the same
  // order at each render. Payments are left out of the test, so receipts alone don't keep the page
  // from showing the full-screen states.
  if (!summary.data && !hasPlans && ordered.length === 0) {
    // Checked before the loading state, so a failure shows at once even while other reads are
    // still running. If no message results, the code goes on to the loading check.
    const reason = failure && getErrorMessage(failure);
    if (reason)
      return <StateView tone="error" title="تعذّر تحميل البيانات المالية" message={reason} onRetry={refresh} />;
    // Payments aren't waited for; their section simply appears once they arrive.
    if (summary.isPending || installments.isPending || plans.isPending) return <LoadingView />;
  }

  const assign = () => navigation.navigate('AssignFeePlan', { studentId, studentName });
  const pay = ({ id }: Installment) =>
    navigation.navigate('RecordPayment', { installmentId: id, studentId, studentName });

  /**
   * Needs both lists. If the existing plan failed to load, "no plan yet" would lead people to assign another, which
   * replaces it.
   */
  const nextStep = () => {
    // A known instalment is enough for this step, whether or not the plans have loaded.
    if (next) return <NextInstallment installment={next} today={today} onCollect={() => pay(next)} />;
    if (!plans.data || !installments.data) return null;
    // An empty list left from an earlier load doesn't count as "no plan" while the latest read has
    // failed. The expression then yields false, which React renders as nothing.
    if (!hasPlans) return !plans.error && <NoPlanYet onAssign={assign} />;
    // A student with plans but without any instalments gets no card, because "all paid" would have
    // nothing to refer to.
    return ordered.length > 0 && <AllPaid />;
  };
  // Taken from the summary and not counted from the rows. Until the summary is there it is 0,
  // which keeps the notice hidden.
  const lateCount = summary.data?.overdueInstallmentsCount ?? 0;

  return (
    <Screen scroll edges={['left', 'right', 'bottom']} onRefresh={refresh}>
      {!!studentName && (
        <Text role="heading" style={[typography.heading, { color: theme().primaryText }]}>
          {studentName}
        </Text>
      )}
      {failure && (
        <Notice tone="warning">
          {`تعذّر تحميل جزء من البيانات: ${getErrorMessage(failure)} — اسحب للأسفل للتحديث.`}
        </Notice>
      )}
      <FeesHero summary={summary.data} />
      {lateCount > 0 && (
        <Notice tone="danger">
          {`${lateCount} ${lateCount === 1 ? 'قسط متأخّر' : 'أقساط متأخّرة'} — تجاوزت تاريخ استحقاقها ولم تُسدَّد بالكامل.`}
        </Notice>
      )}
      {canManage && nextStep()}

      <SectionHeader title="خطط الرسوم" {...(canManage && plans.data && { link: '+ إسناد خطة', onLink: assign })} />
      <Loaded query={plans} waiting={<NoPlans text="...جارٍ التحميل" />}>
        {(assigned) =>
          assigned.length > 0 ? (
            assigned.map((plan) => <StudentPlanCard key={plan.id} plan={plan} />)
          ) : (
            <NoPlans
              text={
                canManage
                  ? 'لا خطة رسوم مُسنَدة لهذا الطالب بعد — أسند خطة لتُولَّد أقساطها.'
                  : 'لا توجد رسوم مسجَّلة على هذا الطالب.'
              }
            />
          )
        }
      </Loaded>

      {ordered.length > 0 && (
        <>
          <SectionHeader title="الأقساط" trailing={<Count of={ordered} />} />
          <Card style={styles.rows}>
            {ordered.map((row, index) => (
              <InstallmentRow
                key={row.id}
                row={row}
                today={today}
                divided={index > 0}
                canManage={canManage}
                onPay={() => pay(row)}
              />
            ))}
          </Card>
        </>
      )}
      {receipts.length > 0 && (
        <>
          <SectionHeader title="الإيصالات" trailing={<Count of={receipts} />} />
          <GroupCard>
            {receipts.map((payment) => (
              <ReceiptRow
                key={payment.id}
                payment={payment}
                isPrepared={payment.id === preparedId}
                onOpen={() => void open(payment)}
              />
            ))}
          </GroupCard>
        </>
      )}
    </Screen>
  );
}

/**
 * Used for the waiting text as well as for the empty list, so the section keeps its card in both
 * cases.
 */
const NoPlans = ({ text }: { text: string }) => (
  <Card>
    <Text style={[typography.body, { color: theme().ink2 }]}>{text}</Text>
  </Card>
);

const Count = ({ of }: { of: unknown[] }) => (
  <Text style={[typography.caption, { color: theme().ink2 }]}>{of.length}</Text>
);

const styles = StyleSheet.create({ rows: { paddingVertical: 4 } });
