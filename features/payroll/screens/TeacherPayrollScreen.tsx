/*
 * Lists the teachers of a month with their pay, under a card with the month's totals. The month
 * selects the overview to load, while the search text only narrows the loaded list by name, so
 * typing sends no request and leaves the totals as they are. Pressing a row opens that teacher's
 * page in the same month. MonthTotals is drawn before the data arrives too, with dashes in place
 * of numbers.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { formatMoneyCompact } from '../../../core/money';
import { createSearchMatcher } from '../../../core/text/search';
import { useStableCallback } from '../../../core/useStableCallback';
import { useSuggested } from '../../../core/useSuggested';
import { Card, EmptyNote, Notice, Screen, SectionHeader, Text, TextField, theme, typography } from '../../../ui';
import { LongList } from '../../../ui/lists';
import { Amount, PayProgress, useColumnWidth } from '../../../ui/money';
import { currentMonth } from '../months';
import { MonthSwitcher } from '../parts/MonthSwitcher';
import { PaidAndLeft } from '../parts/PaidAndLeft';
import { TeacherRow } from '../parts/TeacherRow';
import { usePayrollOverview } from '../queries';
import type { PayrollOverview, TeacherPayrollLine } from '../records';
import type { PayrollRoutes } from '../routes';

/** The month's pay of all teachers. */
export function TeacherPayrollScreen({ navigation }: NativeStackScreenProps<PayrollRoutes, 'TeacherPayroll'>) {
  const [month, setMonth] = useSuggested(currentMonth);
  const [search, setSearch] = useState('');
  const overview = usePayrollOverview(month);
  // Until the overview arrives there are no teachers and totals is undefined. The notice about
  // missing rates stays hidden then, as it does for a count of 0.
  const { teachers = [], totals } = overview.data ?? {};
  // Built once per render and used for every name. The raw text goes in; trimming is done only to
  // choose the empty note, so a search of spaces alone isn't reported as a search without results.
  const isFound = createSearchMatcher(search);
  const found = teachers.filter(({ fullName }) => isFound(fullName));
  // Reads month when a row is pressed, so the page that opens must get the month on display and
  // not the one from an earlier render. Going through useStableCallback lets renderTeacher list
  // this function as its one dependency.
  const open = useStableCallback(({ teacherId, fullName }: TeacherPayrollLine) =>
    navigation.navigate('TeacherPayrollDetail', { teacherId, fullName, month }),
  );
  // Keeps the same function for as long as open stays the same, so typing in the search field
  // doesn't by itself hand the list a new renderer.
  const renderTeacher = useCallback((line: TeacherPayrollLine) => <TeacherRow line={line} onOpen={open} />, [open]);

  return (
    <Screen padded={false} edges={['left', 'right', 'bottom']}>
      <LongList
        query={overview}
        failureTitle="تعذّر تحميل الرواتب"
        data={found}
        keyOf={({ teacherId }) => teacherId}
        gap={8}
        renderItem={renderTeacher}
        header={
          <>
            <MonthSwitcher month={month} onChange={setMonth} />
            <MonthTotals totals={totals} />
            {!!totals?.withoutRate && (
              <Notice tone="warning">
                {`${totals.withoutRate} ${totals.withoutRate === 1 ? 'أستاذ' : 'أساتذة'} بلا سعر جلسة — لا يُحسب لهم مبلغ ولا يُصرف حتى يُحدَّد السعر من صفحة الأستاذ.`}
              </Notice>
            )}
            <SectionHeader title="الأساتذة" />
            <TextField
              placeholder="ابحث عن أستاذ بالاسم…"
              returnKeyType="search"
              autoCorrect={false}
              value={search}
              onChangeText={setSearch}
              testID="payroll-teacher-search"
            />
          </>
        }
        empty={
          <Card>
            <EmptyNote icon="users" text={search.trim() ? 'لا نتائج مطابقة للبحث' : 'لا أساتذة في هذا الشهر'} />
          </Card>
        }
      />
    </Screen>
  );
}

/**
 * The amount, the count and the paid part come from the server's totals, not from adding up the
 * rows. The progress bar needs real numbers, so unlike the texts it waits until totals is there.
 */
function MonthTotals({ totals }: { totals?: PayrollOverview['totals'] }) {
  const { ink2 } = theme();
  return (
    <Card style={styles.totals}>
      <Text style={[typography.caption, { color: ink2 }]}>رواتب الشهر</Text>
      <Amount text={totals ? formatMoneyCompact(totals.amount) : '—'} size={34} room={useColumnWidth() - 32} />
      <Text style={[typography.caption, { color: ink2 }]}>{`ل.س · ${totals?.counted ?? '—'} جلسة محتسبة`}</Text>
      <PaidAndLeft paid={totals?.paidAmount} left={totals?.unpaidAmount} />
      {totals && (
        <View style={styles.wide}>
          <PayProgress paid={totals.paidAmount} total={totals.amount} />
        </View>
      )}
    </Card>
  );
}

/**
 * The card centers its children, which would shrink the progress bar to its content, so wide
 * stretches it back to the full width.
 */
const styles = StyleSheet.create({
  totals: { alignItems: 'center', gap: 8 },
  wide: { alignSelf: 'stretch' },
});
