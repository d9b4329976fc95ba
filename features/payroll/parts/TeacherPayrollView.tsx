/*
 * Draws one teacher's payroll month as a single list, with the month switcher, the totals and two
 * tabs in its header. The outer component holds the tab and the filter and waits for the query;
 * the inner one turns the loaded sessions into day groups and owns four sheets. Rows and tabs
 * receive the functions that open these sheets, and a sheet's subject is the record that it acts
 * on. `mode` decides which of these functions are passed down at all, so a page that may not do
 * something gets undefined in place of the handler.
 */
import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { useCallback, useMemo, useState } from 'react';

import { formatMoney, type YearMonth } from '../../../core/money';
import { toHundredths } from '../../../core/rounding';
import { Card, EmptyNote, Segmented } from '../../../ui';
import { Loaded, LongList, type Reading } from '../../../ui/lists';
import { ReversalDialog } from '../../../ui/money';
import { useSheet } from '../../../ui/overlays';
import { useReverseTeacherAdvance, useReverseTeacherPayout } from '../queries';
import type { PayrollSession, TeacherAdvance, TeacherPayout, TeacherPayrollMonth } from '../records';
import type { PayrollRoutes } from '../routes';
import { byDay, matches, type SessionDay, type SessionFilter } from '../sessions';
import { DaySessions } from './DaySessions';
import { MoneyTab } from './MoneyTab';
import { MonthSwitcher } from './MonthSwitcher';
import { PayoutSheet } from './PayoutSheet';
import { PayrollHero } from './PayrollHero';
import { SessionsHead } from './SessionsHead';
import { SessionSheet } from './SessionSheet';

interface Props {
  query: Reading<TeacherPayrollMonth>;
  month: YearMonth;
  onMonthChange: (month: YearMonth) => void;
  /** `manage` can pay, `review` can only count and exclude sessions, and `self` is the teacher's own page. */
  mode: 'manage' | 'review' | 'self';
}

/** A teacher's sessions in one month, and their payments of all months. */
export function TeacherPayrollView(props: Props) {
  // Kept above `Loaded`, so that the tab and filter survive while another month is loading.
  const [shown, setShown] = useState<Shown>({ tab: 'sessions', filter: 'ALL' });
  return (
    <Loaded query={props.query} failureTitle="تعذّر تحميل الراتب">
      {(data) => <MonthView {...props} data={data} shown={shown} onShow={setShown} />}
    </Loaded>
  );
}

/**
 * The tab and the filter are replaced together, so whoever changes one must pass the other along.
 * Changing the tab keeps the filter: coming back from the money tab shows the same selection of
 * sessions.
 */
type Shown = { tab: 'sessions' | 'money'; filter: SessionFilter };

interface MonthProps extends Props {
  data: TeacherPayrollMonth;
  shown: Shown;
  onShow: (shown: Shown) => void;
}

/**
 * One list serves both tabs. On the money tab it gets no rows and no empty note, because that tab
 * is drawn entirely in the header and scrolls with it.
 */
function MonthView({ data, query, month, onMonthChange, mode, shown, onShow }: MonthProps) {
  const { tab, filter } = shown;
  const navigation = useNavigation<NavigationProp<PayrollRoutes>>();
  // Filters before grouping, so `byDay` sees only sessions that match. The memo keeps the same
  // array when a sheet opens or closes, since neither the sessions nor the filter change then.
  const days = useMemo(
    () => byDay(data.sessions.filter((session) => matches(session, filter))),
    [data.sessions, filter],
  );
  // `opening` is part of each sheet's key below. Another opening therefore mounts a new sheet, and
  // nothing typed into the earlier one is carried over.
  const decision = useSheet<PayrollSession>();
  // Paying concerns the teacher's whole due and no single record, so there is no subject to test.
  // The sheet is rendered once `opening` is above 0 instead.
  const payout = useSheet<undefined>();
  const advanceReversal = useSheet<TeacherAdvance>();
  // The `reverse` callbacks read the subject with `!`: they are created only where it has been
  // tested, but TypeScript doesn't carry that test into a function.
  const payoutReversal = useSheet<TeacherPayout>();
  const { id: teacherId, fullName } = data.teacher;
  // The promise versions are used so that `reverse` hands the outcome, including a failure, back
  // to the dialog.
  const { mutateAsync: reverseAdvance } = useReverseTeacherAdvance(fullName);
  const { mutateAsync: reversePayout } = useReverseTeacherPayout(fullName);

  // Separates only the teacher's own page from the other two modes. Money actions need `manage` as
  // well, so `review` can decide sessions and add extra ones but gets no payment handlers.
  const isOwn = mode === 'self';
  const onDecide = isOwn ? undefined : decision.open;
  // Keeps its identity while `onDecide` is the same, so the list isn't given a new row renderer on
  // each render.
  const renderDay = useCallback((day: SessionDay) => <DaySessions day={day} onDecide={onDecide} />, [onDecide]);
  // Used by both the money tab and the payout sheet. The current rate goes along and may be null.
  const editRate = () => navigation.navigate('TeacherRateForm', { teacherId, fullName, currentRate: data.currentRate });

  return (
    <>
      <LongList
        query={{ ...query, error: null }}
        data={tab === 'sessions' ? days : []}
        keyOf={({ date }) => date}
        gap={14}
        pageful={3}
        itemHeight={240}
        renderItem={renderDay}
        header={
          <>
            <MonthSwitcher month={month} onChange={onMonthChange} />
            <PayrollHero data={data} isOwn={isOwn} />
            <Segmented
              options={[
                { value: 'sessions', label: 'الجلسات' },
                { value: 'money', label: isOwn ? 'السعر والصرف' : 'الصرف والسعر' },
              ]}
              value={tab}
              onChange={(next) => onShow({ tab: next, filter })}
              testID="payroll-tab"
            />
            {tab === 'sessions' ? (
              <SessionsHead
                sessions={data.summary.sessions}
                filter={filter}
                onFilter={(next) => onShow({ tab, filter: next })}
                onAddExtra={isOwn ? undefined : () => navigation.navigate('ExtraSessionForm', { teacherId, fullName })}
              />
            ) : (
              <MoneyTab
                data={data}
                isOwn={isOwn}
                actions={
                  mode === 'manage'
                    ? {
                        // Wrapped because this sheet has no subject. The reversal handlers are
                        // passed as they are and receive the record to reverse.
                        onPay: () => payout.open(undefined),
                        onEditRate: editRate,
                        onReverseAdvance: advanceReversal.open,
                        onReversePayout: payoutReversal.open,
                      }
                    : undefined
                }
              />
            )}
          </>
        }
        empty={
          tab === 'sessions' ? (
            <Card>
              <EmptyNote
                icon="calendar"
                text={filter === 'ALL' ? 'لا جلسات في هذا الشهر.' : 'لا جلسات بهذا التصنيف.'}
              />
            </Card>
          ) : undefined
        }
      />
      {decision.subject && (
        <SessionSheet
          key={`session ${decision.opening}`}
          visible={decision.visible}
          session={decision.subject}
          teacherName={fullName}
          onClose={decision.onClose}
        />
      )}
      {payout.opening > 0 && (
        <PayoutSheet
          key={`payout ${payout.opening}`}
          visible={payout.visible}
          data={data}
          month={month}
          onClose={payout.onClose}
          onEditRate={() => {
            // Closes the sheet before leaving, so that it isn't still open when the user returns
            // from the rate form.
            payout.onClose();
            editRate();
          }}
        />
      )}
      {advanceReversal.subject && (
        <ReversalDialog
          key={`advance ${advanceReversal.opening}`}
          visible={advanceReversal.visible}
          title="عكس الدفعة"
          text={`يُعكس قيد ${formatMoney(advanceReversal.subject.amount)} في الصندوق ويعود المبلغ إلى مستحقّ الأستاذ. لا يُحذف شيء — تبقى الدفعة في السجلّ بحالة «معكوسة» مع سببها.`}
          placeholder="سبب العكس"
          reverse={(reason) => reverseAdvance({ advanceId: advanceReversal.subject!.id, reason })}
          onClose={advanceReversal.onClose}
          {...REVERSAL}
        />
      )}
      {payoutReversal.subject && (
        <ReversalDialog
          key={`reversal ${payoutReversal.opening}`}
          visible={payoutReversal.visible}
          title="عكس الصرف"
          text={payoutReversalText(payoutReversal.subject)}
          placeholder="سبب العكس — مثال: صُرف بالخطأ مرّتين"
          reverse={(reason) => reversePayout({ payoutId: payoutReversal.subject!.id, reason })}
          onClose={payoutReversal.onClose}
          {...REVERSAL}
        />
      )}
    </>
  );
}

const REVERSAL = { confirmLabel: 'تأكيد العكس', busyLabel: '...جارٍ العكس', testID: 'payroll-reverse' };

/** Advances were paid out earlier and aren't returned by reversing the payout, so they are subtracted. */
function payoutReversalText({ sessionsCount, amount, advancesApplied = 0 }: TeacherPayout) {
  // A payout of 500 that deducted 120 of advances took 380 from the cash box, and only that
  // returns. Subtracting decimals can leave a tiny remainder (0.3 - 0.1 gives
  // 0.19999999999999998), hence the rounding.
  const returned = toHundredths(amount - advancesApplied);
  // If advances covered the whole payout, as in 300 - 300, nothing returns to the cash box and the
  // sentence about it is left out.
  const ofBox = returned > 0 ? `، ويُعكس قيد ${formatMoney(returned)} في الصندوق فيعود إلى رصيده` : '';
  return `تعود ${sessionsCount} جلسة مستحقّة غير مصروفة${ofBox}. لا يُحذف شيء — يبقى الصرف في السجلّ بحالة «معكوس» مع سببه.`;
}
