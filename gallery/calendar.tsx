/*
 * Shows the month grid, the event rows and the event heads with the same sample events. Their
 * dates are counted from today, so the captions stay true on whichever day the page is opened.
 */
import { useState } from 'react';

import { monthOf, stepDays, todayYMD } from '../core/dates';
import { EventHead } from '../features/calendar/parts/EventHead';
import { EventRow } from '../features/calendar/parts/EventRow';
import { MonthGrid } from '../features/calendar/parts/MonthGrid';
import type { CalendarEvent } from '../features/calendar/records';
import { relativeLabel } from '../features/calendar/rules';
import { Shown } from './Shown';

const press = () => {};

/**
 * Taken once as the module loads, so the events, the grid and the rows agree on the day even if
 * midnight passes.
 */
const today = todayYMD();

/**
 * `first` and `last` are distances from today in days: -1 and 2 run from yesterday to the day
 * after tomorrow. The title doubles as the id and the React key, so titles must differ. `rest`
 * comes last and overrides the defaults.
 */
function event(id: string, first: number, last: number, rest: Partial<CalendarEvent>): CalendarEvent {
  const [startDate, endDate] = [stepDays(today, first), stepDays(today, last)];
  return { id, title: id, type: 'EVENT', startDate, endDate, sectionId: null, audienceRoles: [], ...rest };
}

/**
 * The order matters: the first three have different types, and the heads below take just those.
 * Four of the five events fall on today, to overfill its cell in the grid.
 */
const EVENTS = [
  event('أسبوع العلوم', -1, 2, {}),
  event('مذاكرة الرياضيات للفصل الأول في الوحدات الثلاث الأولى من الكتاب، ومعها مراجعة لما سبق', 0, 0, {
    type: 'EXAM',
    sectionId: 'ninth-a',
  }),
  event('بداية الفصل الثاني', 0, 0, { type: 'ACADEMIC', audienceRoles: ['TEACHER', 'STUDENT', 'GUARDIAN'] }),
  event('اجتماع أولياء الأمور', 0, 1, {}),
  event('رحلة إلى المتحف', -3, -2, {}),
];

export default function CalendarPage() {
  const [day, setDay] = useState(today);
  return (
    <>
      <Shown name="MonthGrid: dots by type, more than fit, today">
        <MonthGrid yearMonth={monthOf(today)} events={EVENTS} selectedYMD={day} onSelectDay={setDay} />
      </Shown>
      <Shown name="EventRow: under way, of a section, for some roles, of two days, over">
        {EVENTS.map((one) => (
          <EventRow key={one.id} event={one} today={today} relative={relativeLabel(one, today)} onPress={press} />
        ))}
      </Shown>
      <Shown name="EventHead: each type">
        {EVENTS.slice(0, 3).map((one) => (
          <EventHead key={one.id} event={one} />
        ))}
      </Shown>
    </>
  );
}
