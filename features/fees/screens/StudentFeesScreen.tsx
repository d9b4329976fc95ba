/*
 * Searches and filters the students' balances in an endless list and sends each row to its next
 * step. The search and the status are parameters of the query, so the filtering isn't done on the
 * loaded rows. From a row one can open the student's finances, collect the next instalment or
 * assign a plan, and the head offers bulk assignment without a chosen plan.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useCallback, useState } from 'react';

import { useSearchTerm } from '../../../core/useSearchTerm';
import { useStableCallback } from '../../../core/useStableCallback';
import { EmptyState } from '../../../ui';
import { EndlessList } from '../../../ui/lists';
import { BalancesHead } from '../parts/balances/BalancesHead';
import { StudentRow } from '../parts/balances/StudentRow';
import { useStudentBalances } from '../queries';
import type { BalanceFilter, StudentBalance } from '../records';
import type { FeeRoutes } from '../routes';

/** The main screen for collecting fees: all students with their balance and the next action. */
export function StudentFeesScreen({ navigation }: NativeStackScreenProps<FeeRoutes, 'StudentFees'>) {
  const [typed, setTyped] = useState('');
  // The field shows typed while the query and the empty text use search, so the message names the
  // term that was really looked up.
  const search = useSearchTerm(typed, 350);
  const [status, setStatus] = useState<BalanceFilter>('ALL');
  const balances = useStudentBalances(search, status);

  const open = useStableCallback((row: StudentBalance) => navigation.navigate('StudentFinance', studentOf(row)));
  const assign = useStableCallback((row: StudentBalance) => navigation.navigate('AssignFeePlan', studentOf(row)));
  // A student without a next instalment has nothing to collect, so the press does nothing rather
  // than open the payment form without an id.
  const collect = useStableCallback((row: StudentBalance) => {
    const installmentId = row.nextInstallment?.id;
    if (installmentId) navigation.navigate('RecordPayment', { installmentId, ...studentOf(row) });
  });

  // A stable callback, so that loading more rows doesn't re-render the memoized ones.
  const renderRow = useCallback(
    (row: StudentBalance) => <StudentRow row={row} onOpen={open} onCollect={collect} onAssign={assign} />,
    [open, collect, assign],
  );

  return (
    <EndlessList
      query={balances}
      keyOf={({ studentId }) => studentId}
      header={
        <BalancesHead
          search={typed}
          onSearch={setTyped}
          status={status}
          onStatus={setStatus}
          firstPage={balances.data?.pages[0]}
          onBulkAssign={() => navigation.navigate('BulkAssignFeePlan')}
        />
      }
      empty={<EmptyState icon="users" title={search ? `لا طالب يطابق «${search}»` : 'لا طلاب بهذه الحالة'} />}
      moreText="...جارٍ تحميل المزيد"
      renderRow={renderRow}
    />
  );
}

/**
 * Picks just what the next screens take as route params and renames fullName to studentName, so
 * the balance itself, which soon goes stale, isn't passed along.
 */
const studentOf = ({ studentId, fullName }: StudentBalance) => ({ studentId, studentName: fullName });
