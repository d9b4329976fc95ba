/*
 * Renders one day of payroll as a heading with the session count and sum, followed by a card with
 * a row per session. The status, rate and paid flag of a session decide what its row shows: its
 * worth, a lock, and a bar that excludes the session or counts it again. A press only hands the
 * session to onDecide; the caller makes the change, and the row shows it once new data is passed
 * in.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { formatMoney, formatMoneyCompact } from '../../../core/money';
import { useFontScale } from '../../../core/text/useFontScale';
import { alpha } from '../../../core/theme/color';
import { readable, readableOn, theme } from '../../../core/theme/engine';
import { font, GroupCard, ltr, Text } from '../../../ui';
import { Press } from '../../../ui/board';
import { Ionicon } from '../../../ui/icons';
import { OVERDUE_COLOR, PAID_COLOR } from '../../../ui/money';
import { dayLabel } from '../months';
import type { PayrollSession } from '../records';
import type { SessionDay } from '../sessions';
import { BASIS_META, basisText } from '../statusMeta';

/** Undefined for people who may only read. */
type Decide = ((session: PayrollSession) => void) | undefined;

/** The sessions of one day under its date. */
export const DaySessions = ({ day, onDecide }: { day: SessionDay; onDecide: Decide }) => {
  const { ink, ink2 } = theme();
  return (
    <View style={styles.day}>
      <View style={styles.head}>
        <Text role="heading" style={[styles.date, font(600, 'display'), { color: ink }]}>
          {dayLabel(day.date)}
        </Text>
        <Text style={[styles.detail, { color: ink2 }]}>{`${day.sessions.length} · ${formatMoney(day.amount)}`}</Text>
      </View>
      <GroupCard>
        {day.sessions.map((session) => (
          <SessionRow key={session.id} session={session} onDecide={onDecide} />
        ))}
      </GroupCard>
    </View>
  );
};

/**
 * Memoized, so a render of the parent doesn't reach a row whose session and onDecide are
 * unchanged. A new onDecide function on each render would undo that, which is why it's passed down
 * as it is and tied to the session only inside the row.
 */
const SessionRow = memo(function SessionRow({ session, onDecide }: { session: PayrollSession; onDecide: Decide }) {
  const { ink, ink2 } = theme();
  // A paid session shows a lock and gets no bar, even if onDecide is given. Without a startTime
  // the row has a plus icon in place of the times.
  const { id, startTime, endTime, subjectName, sectionName, origin, basis, status, paid } = session;
  const isExcluded = status === 'EXCLUDED';
  // An extra session without a subject is titled with the label alone, because filter drops the
  // empty part before the dash is joined in. For other sessions an empty subject gives a lone
  // dash.
  const title = origin === 'EXTRA' ? ['جلسة إضافية', subjectName].filter(Boolean).join(' — ') : subjectName || '—';
  const basisColor = readable(BASIS_META[basis].color);
  return (
    <View testID={`payroll-session-${id}`}>
      <View style={styles.row}>
        <View style={[styles.times, { width: 44 * useFontScale() }]}>
          {startTime ? (
            <>
              <Text style={[styles.time, { color: ink }]}>{ltr(startTime)}</Text>
              <Text style={[styles.time, { color: ink2 }]}>{ltr(endTime ?? '')}</Text>
            </>
          ) : (
            <Ionicon name="add-circle-outline" size={20} color={ink2} />
          )}
        </View>
        <View style={styles.fill}>
          <Text numberOfLines={1} style={[styles.title, { color: ink }, isExcluded && styles.struck]}>
            {title}
          </Text>
          {sectionName && <Text style={[styles.detail, { color: ink2 }]}>{sectionName}</Text>}
          <View style={styles.basis}>
            <Ionicon name={BASIS_META[basis].icon} size={13} color={basisColor} />
            <Text style={[styles.detail, styles.fill, { color: basisColor }]}>{basisText(session)}</Text>
          </View>
        </View>
        <View style={styles.end}>
          <Worth session={session} />
          {paid && <Ionicon name="lock-closed" size={14} color={readable(PAID_COLOR)} />}
        </View>
      </View>
      {onDecide && !paid && <DecideBar session={session} onPress={() => onDecide(session)} />}
    </View>
  );
});

function Worth({ session: { status, rate, amount } }: { session: PayrollSession }) {
  const isExcluded = status === 'EXCLUDED';
  // Exclusion is tested first, so an excluded session without a rate reads as excluded. The loose
  // comparison catches null and undefined but not 0: a rate of 0 still shows the amount.
  const text = isExcluded ? 'مستبعدة' : rate == null ? 'بلا سعر' : formatMoneyCompact(amount);
  const color = isExcluded ? readable(OVERDUE_COLOR) : theme().ink;
  return <Text style={[styles.worth, { color }]}>{text}</Text>;
}

function DecideBar({ session, onPress }: { session: PayrollSession; onPress: () => void }) {
  const isExcluded = session.status === 'EXCLUDED';
  // The colour stands for what the press will do, not for the present state: an excluded session
  // gets the colour of paid money, since pressing counts it again.
  const color = isExcluded ? PAID_COLOR : OVERDUE_COLOR;
  const fill = alpha(color, 0.08);
  // Worked out against the tinted fill, because the label lies on that and not on the plain card.
  const ink = readableOn(fill, color);
  return (
    <Press
      onPress={onPress}
      style={[styles.decide, { backgroundColor: fill }]}
      testID={`payroll-session-decide-${session.id}`}
    >
      <Ionicon name={isExcluded ? 'checkmark-circle-outline' : 'close-circle-outline'} size={15} color={ink} />
      <Text style={[styles.decideLabel, { color: ink }]}>
        {isExcluded ? 'احتساب هذه الجلسة' : 'استبعاد هذه الجلسة'}
      </Text>
    </Press>
  );
}

/**
 * fill takes the width left between the times and the amount, so a long title is cut to one line
 * and doesn't push the amount out. The minHeight of 44 keeps the decide bar easy to hit.
 */
const styles = StyleSheet.create({
  day: { gap: 8 },
  head: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between', gap: 10 },
  date: { fontSize: 15 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, padding: 12 },
  times: { alignItems: 'center' },
  time: { fontSize: 12.5, fontWeight: '600' },
  fill: { flex: 1, minWidth: 0 },
  title: { fontSize: 14.5, fontWeight: '700' },
  struck: { textDecorationLine: 'line-through' },
  detail: { fontSize: 12.5 },
  basis: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  end: { alignItems: 'flex-end', gap: 4 },
  worth: { fontSize: 13.5, fontWeight: '700' },
  decide: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    marginHorizontal: 12,
    marginBottom: 10,
    borderRadius: 10,
  },
  decideLabel: { fontSize: 13, fontWeight: '700' },
});
