/*
 * Shows the attendance components in their different states. Samples with a fixed value get an
 * empty handler and stay as they are, while a few share the page's state and respond. The excuse
 * reason makes a full round: the first note shows it, its edit action or the button opens the
 * window with it, and saving there changes the note.
 */
import { useState } from 'react';

import { AttendanceColumns } from '../features/attendance/parts/AttendanceColumns';
import { ExcuseReasonDialog, ExcuseReasonModal } from '../features/attendance/parts/ExcuseReasonModal';
import { ExcuseReasonNote } from '../features/attendance/parts/ExcuseReasonNote';
import { StatusPicker } from '../features/attendance/parts/StatusPicker';
import { type AttendanceStatus, STATUSES } from '../features/attendance/records';
import { Button, Notice } from '../ui';
import { Shown } from './Shown';

/**
 * For samples that need a handler but must keep the state their caption names.
 */
const press = () => {};

/**
 * The last chart sample has a day with 10 present and 10 absent, which makes equal halves, and a
 * day with zeros throughout, where a share of the total would divide by zero.
 */
export default function AttendancePage() {
  // Starts undefined, so that the first picker of each colour scheme has nothing chosen. Both of
  // these pickers use this one value, so a choice in one shows in the other too.
  const [status, setStatus] = useState<AttendanceStatus>();
  // Opened from two places, the first note and the button, and closed by cancelling or saving.
  const [asking, setAsking] = useState(false);
  const [reason, setReason] = useState('مراجعة طبية');
  return (
    <>
      {(['chart', 'themed'] as const).map((colors) => (
        <Shown key={colors} name={`StatusPicker: ${colors}, nothing chosen yet, then each status`}>
          <StatusPicker label="لينا" colors={colors} value={status} onChange={setStatus} />
          {STATUSES.map((chosen) => (
            <StatusPicker key={chosen} label="لينا" colors={colors} value={chosen} onChange={press} />
          ))}
        </Shown>
      ))}
      <Shown name="ExcuseReasonNote: with a reason, without one, to read only">
        <ExcuseReasonNote reason={reason} onEdit={() => setAsking(true)} />
        <ExcuseReasonNote reason={null} onEdit={press} />
        <ExcuseReasonNote reason="ظرف عائلي طارئ استدعى سفر العائلة إلى مدينة أخرى لعدة أيام متتالية" />
      </Shown>
      <Shown name="ExcuseReasonModal: its card, and the window">
        <ExcuseReasonDialog studentName="كريم وليد الحموي" onCancel={press} onSave={press} />
        <ExcuseReasonDialog initialReason="مرض" onCancel={press} onSave={press} />
        <Button label="سبب العذر" onPress={() => setAsking(true)} />
        <ExcuseReasonModal
          visible={asking}
          initialReason={reason}
          onCancel={() => setAsking(false)}
          onSave={(typed) => {
            // The typed reason is kept only on saving; cancelling leaves the former one in the
            // note and as the next initial text.
            setReason(typed);
            setAsking(false);
          }}
        />
      </Shown>
      <Shown name="Notice">
        <Notice icon="finger-print-outline">الحضور مقروء من جهاز البصمة حسب زمن الحصة</Notice>
        <Notice tone="warning" icon="finger-print-outline">
          بصمة خارج وقت الدوام
        </Notice>
        <Notice tone="success" title="حُفظ الدوام">
          محفوظ
        </Notice>
      </Shown>
      <Shown name="AttendanceColumns: halves, nobody counted">
        <AttendanceColumns
          dayLabel={(date) => date}
          points={[
            { date: 'الأحد', present: 10, late: 0, absent: 10 },
            { date: 'الاثنين', present: 18, late: 3, absent: 1 },
            { date: 'الثلاثاء', present: 0, late: 0, absent: 0 },
          ]}
        />
      </Shown>
    </>
  );
}
