/*
 * Prepares a month's weeks for MarkedMonth: each day gets a spoken label, its marks and up to
 * three coloured dots.
 */
import { memo, useMemo } from 'react';

import { formatChalkDate, type Month, type YmdDate, ymdOf } from '../../../core/dates';
import { countText } from '../../../core/text/arabic';
import { useToday } from '../../../core/useToday';
import { MarkedMonth } from '../../../ui/pickers';
import { eventTypeColor } from '../eventColors';
import { CALENDAR_EVENT_TYPES, type CalendarEvent } from '../records';
import { AR_WEEKDAYS_SHORT, eventsByDay, monthMatrix } from '../rules';

/**
 * As Date.getDay() counts, with Sunday as 0.
 */
const FRIDAY = 5;
/**
 * A day with five events shows three dots and has `more` set to 2.
 */
const MOST_DOTS = 3;
const eventWords = { one: 'حدث واحد', two: 'حدثان', few: 'أحداث', many: 'حدثاً' };

interface Props {
  yearMonth: Month;
  events: CalendarEvent[];
  selectedYMD: YmdDate;
  onSelectDay: (day: YmdDate) => void;
}

export const MonthGrid = memo(function MonthGrid({ yearMonth, events, selectedYMD, onSelectDay }: Props) {
  const today = useToday();
  const weeks = useMemo(() => {
    // A day missing from this map counts as outside the month, so days without events need an
    // empty list in it.
    const held = eventsByDay(events, yearMonth, CALENDAR_EVENT_TYPES);
    const describe = (date: Date) => {
      const day = ymdOf(date);
      const ofDay = held.get(day);
      const count = ofDay?.length ?? 0;
      return {
        day,
        label: count > 0 ? `${formatChalkDate(day)}، ${countText(count, eventWords)}` : formatChalkDate(day),
        outside: !ofDay,
        selected: !!ofDay && day === selectedYMD,
        today: !!ofDay && day === today,
        restDay: !!ofDay && date.getDay() === FRIDAY,
        dots: (ofDay ?? []).slice(0, MOST_DOTS).map(({ type }) => eventTypeColor(type).solid),
        more: Math.max(0, count - MOST_DOTS),
      };
    };
    const all = monthMatrix(yearMonth).map((week) => week.map(describe));
    // A sixth week stays only if it holds a day of this month. With 31 days starting in the last
    // column, the month ends in cell 37 and needs it; 35 cells are enough for most others.
    return all.filter((week, index) => index < 5 || week.some(({ outside }) => !outside));
  }, [events, yearMonth, selectedYMD, today]);
  return <MarkedMonth weekdays={AR_WEEKDAYS_SHORT} weeks={weeks} onPick={onSelectDay} />;
});
