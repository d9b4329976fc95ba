/*
 * Lists one page of payments, or shows a note if the page is empty. Loaded stands between the
 * query and the list, so the code here deals only with a page that has arrived. A press passes the
 * payment's id to the parent.
 */
import { StyleSheet, View } from 'react-native';

import { formatDate } from '../../core/dates';
import type { PagedList } from '../../core/http/records';
import { money } from '../../core/money';
import { PaymentStatusPill } from '../../features/fees/parts/StatusPill';
import type { Payment } from '../../features/fees/records';
import { Card, EmptyNote, GroupCard, ltr, Money, Row, Well } from '../../ui';
import { Loaded, type Reading } from '../../ui/lists';

type Props = { query: Reading<PagedList<Payment>>; onOpen: (id: string) => void };

/**
 * The data taken apart here is the list inside the page, not the query's own data field.
 */
export const LastPayments = ({ query, onOpen }: Props) => (
  <Loaded query={query}>
    {({ data }) =>
      data.length > 0 ? (
        <GroupCard>
          {data.map((payment) => (
            <PaymentRow key={payment.id} payment={payment} onPress={() => onOpen(payment.id)} />
          ))}
        </GroupCard>
      ) : (
        <Card>
          <EmptyNote icon="receipt" text="لم تُسجَّل أي دفعة بعد." />
        </Card>
      )
    }
  </Loaded>
);

function PaymentRow({ payment, onPress }: { payment: Payment; onPress: () => void }) {
  // A reversed payment stays in the list, but its amount is struck through and faded, and a pill
  // names the status.
  const isReversed = payment.status === 'REVERSED';
  // The receipt number goes through ltr, because the Arabic text around it could otherwise reorder
  // its parts.
  return (
    <Row
      leading={<Well icon="receipt" tone="ok" />}
      title={`قسط — ${payment.installment.studentFeePlan.student.fullName}`}
      subtitle={`${formatDate(payment.paidAt)} · ${ltr(payment.receiptNumber)}`}
      chevron={false}
      trailing={
        <View style={styles.end}>
          <Money amount={money(payment.amount)} sign="in" size={14} style={isReversed && styles.struck} />
          {isReversed && <PaymentStatusPill status="REVERSED" />}
        </View>
      }
      onPress={onPress}
      testID={`home-payment-${payment.id}`}
    />
  );
}

const styles = StyleSheet.create({
  end: { alignItems: 'flex-end', gap: 3 },
  struck: { textDecorationLine: 'line-through', opacity: 0.5 },
});
