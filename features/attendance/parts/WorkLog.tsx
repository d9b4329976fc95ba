/*
 * Lists a teacher's attendance days under a header with the totals of the period. `WorkLog` takes
 * days and totals from one query result, `PeriodTiles` and `Totals` show the summary, and
 * `StaffDayRow` shows each day. Whether the rows can be edited depends only on whether `onEdit` is
 * given, as it is passed straight to them.
 */
import type { ReactElement } from 'react';

import { InfoRow, SectionCard, SectionLabel, Text, theme } from '../../../ui';
import { LongList, type Reading, withoutStaleData } from '../../../ui/lists';
import type { StaffAttendanceDay, StaffAttendanceSummary, StaffWorkLog } from '../records';
import { PeriodTiles } from './Period';
import { StaffDayRow } from './StaffDayRow';

interface Props {
  query: Reading<StaffWorkLog>;
  header: ReactElement;
  summaryTitle?: string;
  labels: Parameters<typeof PeriodTiles>[0]['labels'];
  showsPending?: boolean;
  emptyText: string;
  hint: string;
  onEdit?: (day: StaffAttendanceDay) => void;
}

/** A teacher's days in a period, below their totals. */
export function WorkLog({ header, summaryTitle, labels, showsPending, emptyText, hint, onEdit, ...props }: Props) {
  // Everything below reads this result and not `props.query`, so the days, the totals and the
  // headings always come from the same data.
  const query = withoutStaleData(props.query);
  // May be missing even when the days are there; the totals are then left out, but the heading of
  // the days stays.
  const summary = query.data?.summary;
  return (
    <LongList
      data={query.data?.data ?? []}
      keyOf={({ id }) => id}
      query={query}
      gap={10}
      renderItem={(day) => <StaffDayRow day={day} onEdit={onEdit} />}
      header={
        <>
          {header}
          {summary && (
            <>
              {summaryTitle && <SectionLabel>{summaryTitle}</SectionLabel>}
              <PeriodTiles summary={summary} labels={labels} />
              <Totals summary={summary} showsPending={showsPending} />
            </>
          )}
          {query.data && <SectionLabel>الأيام</SectionLabel>}
        </>
      }
      empty={<Hint text={emptyText} />}
      footer={query.data && <Hint text={hint} />}
    />
  );
}

/**
 * The `last` flag moves with the rows: the excused days close the card unless the pending ones
 * follow.
 */
function Totals({ summary, showsPending }: { summary: StaffAttendanceSummary; showsPending?: boolean }) {
  return (
    <SectionCard>
      <InfoRow label="مجموع دقائق التأخير" value={`${summary.totalMinutesLate} دقيقة`} />
      <InfoRow label="أيام بعذر" value={summary.excused} last={!showsPending} />
      {showsPending && <InfoRow label="أيام غير محسومة" value={summary.pending} last />}
    </SectionCard>
  );
}

const Hint = ({ text }: { text: string }) => (
  <Text style={{ fontSize: 13, textAlign: 'center', color: theme().ink2 }}>{text}</Text>
);
