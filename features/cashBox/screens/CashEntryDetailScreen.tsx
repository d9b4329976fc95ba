/*
 * Shows one cash entry, found by the id in the route. The screen runs the query and hands it to
 * `Loaded`, which passes the entry on to `EntryView`. Everything below is derived from that entry
 * and the user's role, with no state kept here, so an entry that becomes reversed changes the
 * notice, the struck amount and the offer to reverse together.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { StyleSheet, View } from 'react-native';

import { formatDate } from '../../../core/dates';
import { formatMoney } from '../../../core/money';
import { canOpen, openRoute, useAppNavigation } from '../../../core/navigation';
import { useAuth } from '../../../core/session/operations';
import { readable, theme } from '../../../core/theme/engine';
import { Button, Card, Notice, Screen, SectionLabel, Text } from '../../../ui';
import { Ionicon } from '../../../ui/icons';
import { Loaded } from '../../../ui/lists';
import { Amount, DetailRow, Pill, useColumnWidth } from '../../../ui/money';
import { originOf } from '../originOf';
import { EntryReversal } from '../parts/EntryReversal';
import { useCashEntry } from '../queries';
import type { CashEntry } from '../records';
import type { CashRoutes } from '../routes';
import { handlesMoney } from '../rules';
import { cashCategoryMeta, cashMethodLabel, cashSourceMeta, DIRECTION_META, sourceOf } from '../words';

/**
 * `useCashEntry` is called while the props are built, which is still the render of this screen. It
 * must stay unconditional like any other hook.
 */
export const CashEntryDetailScreen = ({ route }: NativeStackScreenProps<CashRoutes, 'CashEntryDetail'>) => (
  <Screen scroll edges={['left', 'right', 'bottom']}>
    <Loaded query={useCashEntry(route.params.id)} failureTitle="تعذّر تحميل القيد">
      {(entry) => <EntryView entry={entry} />}
    </Loaded>
  </Screen>
);

/**
 * At most one of the two notices appears: a reversed entry tells when, by whom and why, while an
 * active one shows the hint of its source, if there is one. `EntryReversal` is always rendered,
 * but reversing is offered only to an administrator or accountant, for an active entry whose
 * source is 'MANUAL'.
 */
function EntryView({ entry }: { entry: CashEntry }) {
  const navigation = useAppNavigation();
  const role = useAuth().user?.role;
  const source = sourceOf(entry);
  const { label, reverseHint } = cashSourceMeta(source);
  const isReversed = entry.status === 'REVERSED';
  // A falsy result becomes undefined, which the condition below renders as nothing. The button
  // also needs `canOpen`, so it doesn't appear where the navigator can't reach the route.
  const origin = originOf(entry) || undefined;
  return (
    <>
      <EntryHead entry={entry} />
      {isReversed && <Notice tone="danger">{reversalText(entry)}</Notice>}
      {!isReversed && reverseHint && <Notice>{reverseHint}</Notice>}
      {origin && canOpen(navigation, origin.route) && (
        <Button
          label={origin.label}
          variant="secondary"
          onPress={() => openRoute(navigation, origin.route, origin.params)}
          testID="entry-open-origin"
        />
      )}
      <SectionLabel>تفاصيل القيد</SectionLabel>
      <Card>
        <DetailRow label="المصدر" value={label} />
        <DetailRow
          label="الوصف"
          value={<Text style={[styles.long, { color: theme().ink }]}>{entry.description}</Text>}
        />
        <DetailRow label="تاريخ العملية" value={formatDate(entry.occurredAt)} />
        <DetailRow label="الطريقة" value={cashMethodLabel(entry.method)} />
        <DetailRow label="رقم الفاتورة/السند" value={entry.reference || '—'} mono />
      </Card>
      <SectionLabel>التوثيق</SectionLabel>
      <Card>
        <DetailRow label="سجّله" value={entry.recordedByName || '—'} />
        <DetailRow label="وقت التسجيل" value={formatDate(entry.createdAt)} />
        {entry.reversedByName && <DetailRow label="أبطله" value={entry.reversedByName} />}
      </Card>
      <EntryReversal entry={entry} isOffered={handlesMoney(role) && !isReversed && source === 'MANUAL'} />
    </>
  );
}

/**
 * The sign and color come from the direction, not from the amount. `useColumnWidth` is a hook
 * inside a prop, so the amount can't be moved behind a condition.
 */
function EntryHead({ entry }: { entry: CashEntry }) {
  const { ink2 } = theme();
  const { label, icon, sign, color } = DIRECTION_META[entry.direction];
  const category = cashCategoryMeta(entry.category);
  return (
    <Card style={styles.head}>
      <View>
        <Pill label={label} icon={icon} color={color} />
      </View>
      <Amount
        text={`${sign}${formatMoney(entry.amount)}`}
        size={30}
        room={useColumnWidth() - 32}
        color={readable(color)}
        struck={entry.status === 'REVERSED'}
      />
      <View style={styles.category}>
        <Ionicon name={category.icon} size={16} color={ink2} />
        <Text style={{ color: ink2 }}>{category.label}</Text>
      </View>
    </Card>
  );
}

/**
 * The parts are joined without a separator, so each brings its own leading space or full stop. A
 * missing date or name drops out, while the reason is always mentioned, with a dash if there is
 * none.
 */
const reversalText = ({ reversedAt, reversedByName, reversalReason }: CashEntry) =>
  [
    'أُبطل هذا القيد',
    reversedAt && ` في ${formatDate(reversedAt)}`,
    reversedByName && ` بمعرفة ${reversedByName}`,
    `. السبب: ${reversalReason || '—'}`,
  ]
    .filter(Boolean)
    .join('');

/**
 * `long` may shrink, so that a long description wraps within its row.
 */
const styles = StyleSheet.create({
  head: { alignItems: 'center', gap: 8 },
  category: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  long: { flexShrink: 1, fontSize: 14, fontWeight: '600', paddingVertical: 6 },
});
