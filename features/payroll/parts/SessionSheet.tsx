/*
 * Lets the user switch a payroll session between counted and excluded with a written reason, or
 * hand a manual decision back to the automatic rule. The session's current status decides the
 * title, the wording and the status that is sent. Both buttons run the same attempt, which adds
 * the session's id to the decision and closes the sheet once the request has succeeded.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { readable, theme } from '../../../core/theme/engine';
import { useAttempt } from '../../../core/useAttempt';
import { Button, FailureLine, Text, TextField, typography } from '../../../ui';
import { Ionicon } from '../../../ui/icons';
import { Sheet } from '../../../ui/money';
import { dayLabel } from '../months';
import { useDecideTeacherSession } from '../queries';
import type { PayrollSession, SessionDecision } from '../records';
import { BASIS_META } from '../statusMeta';

interface Props {
  visible: boolean;
  session: PayrollSession;
  teacherName: string;
  onClose: () => void;
}

/** Counts or excludes a session. The teacher can read the reason. */
export function SessionSheet({ visible, session, teacherName, onClose }: Props) {
  const { date, startTime, endTime, subjectName, sectionName, origin, basis, status } = session;
  // The sheet offers the opposite of the current state: a COUNTED session can be excluded, and one
  // with a different status can be counted.
  const isCounted = status === 'COUNTED';
  // Starts empty even if the session already has a reason, which is shown separately above the
  // field. A new decision needs its own text.
  const [reason, setReason] = useState('');
  const { mutateAsync } = useDecideTeacherSession(teacherName);
  // onClose is chained to the request, so a rejected one leaves the sheet open with the typed
  // reason still there. An AUTO decision carries a status and no reason.
  const [decide, deciding, failure] = useAttempt((decision: SessionDecision) =>
    mutateAsync({ sessionId: session.id, ...decision }).then(onClose),
  );
  const { ink, ink2 } = theme();
  const basisColor = readable(BASIS_META[basis].color);
  // A session without a subject is named after its origin, so the title doesn't end in a bare
  // dash.
  const name = subjectName || (origin === 'EXTRA' ? 'جلسة إضافية' : 'جلسة');
  // Blank parts are dropped before joining: a start of 08:00 with no end shows just 08:00. The
  // reason is trimmed for the check as well as for the request, so spaces alone keep the main
  // button disabled. The way back to the automatic rule is offered for scheduled sessions decided
  // by hand, not for extra ones.
  return (
    <Sheet visible={visible} title={`${isCounted ? 'استبعاد جلسة' : 'احتساب جلسة'} — ${name}`} onClose={onClose}>
      <Text style={[typography.caption, { color: ink2 }]}>
        {[dayLabel(date), [startTime, endTime].filter(Boolean).join('–'), sectionName].filter(Boolean).join(' · ')}
      </Text>
      <View style={styles.basis}>
        <Ionicon name={BASIS_META[basis].icon} size={16} color={basisColor} />
        <Text style={[styles.basisText, { color: basisColor }]}>
          {`${isCounted ? 'محتسبة' : 'مستبعدة'} — ${BASIS_META[basis].label}${session.decidedByName ? ` (${session.decidedByName})` : ''}`}
        </Text>
      </View>
      {basis === 'MANUAL' && session.statusReason && (
        <Text style={{ color: ink }}>{`السبب: ${session.statusReason}`}</Text>
      )}
      <TextField
        multiline
        accessibilityLabel="السبب"
        placeholder={isCounted ? 'سبب الاستبعاد — مثال: أُلغيت الحصة' : 'سبب الاحتساب — مثال: حضر ولم يبصم'}
        value={reason}
        onChangeText={setReason}
        testID="session-reason"
      />
      <FailureLine text={failure} />
      <Button
        label={isCounted ? 'استبعاد هذه الجلسة' : 'احتساب هذه الجلسة'}
        variant={isCounted ? 'danger' : 'primary'}
        disabled={!reason.trim()}
        loading={deciding}
        onPress={() => void decide({ status: isCounted ? 'EXCLUDED' : 'COUNTED', reason: reason.trim() })}
        testID="session-decide"
      />
      {basis === 'MANUAL' && origin === 'SCHEDULE' && (
        <Button
          label="إعادتها للحكم التلقائي"
          variant="secondary"
          disabled={deciding}
          onPress={() => void decide({ status: 'AUTO' })}
          testID="session-auto"
        />
      )}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  basis: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  basisText: { flex: 1, fontSize: 13.5, fontWeight: '600' },
});
