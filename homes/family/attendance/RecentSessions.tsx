/*
 * Lists attendance records in the order they are given, at first no more than ten, with a button
 * for the rest.
 */
import { useState } from 'react';

import type { AttendanceEntry } from '../../../features/students/records';
import { DButton, EmptyNote, GroupCard } from '../../../ui';
import { SessionRow } from './rows';

const FIRST_SHOWN = 10;

export function RecentSessions({ sessions }: { sessions: AttendanceEntry[] }) {
  // Goes only from false to true, as the button disappears once pressed. Ten sessions show no
  // button; eleven show ten rows and a button with the total, 11.
  const [showsAll, setShowsAll] = useState(false);
  if (sessions.length === 0) return <EmptyNote text="لا توجد حصص مسجّلة بعد" />;
  return (
    <>
      <GroupCard bare>
        {(showsAll ? sessions : sessions.slice(0, FIRST_SHOWN)).map((session, index) => (
          <SessionRow key={index} session={session} />
        ))}
      </GroupCard>
      {!showsAll && sessions.length > FIRST_SHOWN && (
        <DButton
          label={`عرض الكل (${sessions.length})`}
          icon="chevD"
          variant="ghost"
          onPress={() => setShowsAll(true)}
        />
      )}
    </>
  );
}
