/*
 * Shows the payments page by page, narrowed by status. The filter and the page number feed the
 * query, and the pager derives the number of pages and the total from its answer. The bar for
 * turning pages appears only when there is more than one page.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useState } from 'react';

import { useKeyedState } from '../../../core/useKeyedState';
import { BottomBar, EmptyState, Screen, Text, theme, typography } from '../../../ui';
import { ChoiceChips } from '../../../ui/formkit';
import { LongList, usePager } from '../../../ui/lists';
import { PageTurner } from '../../../ui/money';
import { PaymentCard } from '../parts/payment/PaymentCard';
import { usePayments } from '../queries';
import type { PaymentStatus } from '../records';
import type { FeeRoutes } from '../routes';

const FILTERS: readonly { key: PaymentStatus | 'ALL'; label: string }[] = [
  { key: 'ALL', label: 'الكل' },
  { key: 'COMPLETED', label: 'مكتملة' },
  { key: 'REVERSED', label: 'ملغاة' },
];

/**
 * Used both as the query's limit and as the pager's page size. The two must agree, or the page
 * count would be wrong: at 20 a page, 45 payments fill three pages.
 */
const PAGE_SIZE = 20;

/** The log of all payments. Reversed ones stay in it, struck through. */
export function PaymentsScreen({ navigation }: NativeStackScreenProps<FeeRoutes, 'Payments'>) {
  const [filter, setFilter] = useState<PaymentStatus | 'ALL'>('ALL');
  // Keyed by the filter, so that each filter starts on page 1. Page 5 of all payments may not
  // exist among the reversed ones.
  const [page, setPage] = useKeyedState(filter, 1);
  const payments = usePayments({ status: filter === 'ALL' ? undefined : filter, page, limit: PAGE_SIZE });
  // The total counts as 0 until it is known, which keeps the line with the number of payments
  // hidden meanwhile.
  const { pageCount, total = 0 } = usePager({ query: payments, page, setPage, pageSize: PAGE_SIZE });

  return (
    <Screen padded={false} edges={['left', 'right', 'bottom']}>
      <LongList
        query={payments}
        failureTitle="تعذّر تحميل الدفعات"
        data={payments.data?.data ?? []}
        page={page}
        keyOf={({ id }) => id}
        gap={10}
        renderItem={(payment) => (
          <PaymentCard payment={payment} onPress={() => navigation.navigate('PaymentDetail', { id: payment.id })} />
        )}
        header={
          <>
            <ChoiceChips stretch options={FILTERS} value={filter} onChange={setFilter} testID="payments-filter" />
            {total > 0 && <Text style={[typography.caption, { color: theme().ink2 }]}>{`${total} دفعة`}</Text>}
          </>
        }
        empty={<EmptyState icon="receipt" title="لا توجد دفعات" />}
      />
      {pageCount > 1 && (
        <BottomBar>
          <PageTurner page={page} pages={pageCount} onChange={setPage} />
        </BottomBar>
      )}
    </Screen>
  );
}
