/*
 * Shows the date and time fields filled, empty and wrong, with values held as strings in page
 * state. The upper limit of the second date field is taken from today's date on each render.
 */
import { useState } from 'react';

import { todayYMD } from '../core/dates';
import { ChalkDateField, ChalkTimeField } from '../ui/pickers';
import { Shown } from './Shown';

export default function PickersPage() {
  // Begins as a full timestamp, not a bare date, so the field is given a time part too.
  const [born, setBorn] = useState('2024-03-05T10:00:00Z');
  // Three fields write here but only one reads it, so a date picked in the others appears there.
  const [due, setDue] = useState('');
  const [bell, setBell] = useState('13:05');
  const [start, setStart] = useState('');
  return (
    <>
      <Shown name="ChalkDateField: filled, empty, wrong">
        <ChalkDateField
          label="تاريخ الميلاد"
          value={born}
          onChange={setBorn}
          onClear={() => setBorn('')}
          testID="born"
        />
        <ChalkDateField value={due} onChange={setDue} maxYMD={todayYMD()} hint="اليوم أو قبله" testID="due" />
        <ChalkDateField label="تاريخ الاستحقاق" onChange={setDue} error="اختر تاريخاً" />
        <ChalkDateField label="من تاريخ" onChange={setDue} invalid />
      </Shown>
      <Shown name="ChalkTimeField: filled, empty">
        <ChalkTimeField label="وقت الجرس" value={bell} onChange={setBell} testID="bell" />
        <ChalkTimeField label="بداية الدوام" value={start} onChange={setStart} hint="للمعلّمين والطلاب" testID="start" />
      </Shown>
    </>
  );
}
