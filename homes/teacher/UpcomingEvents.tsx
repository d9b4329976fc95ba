/*
 * Lists the first two upcoming events in the order in which they arrive, without sorting them. An
 * event type that has no label is shown as it is.
 */
import { formatDateLevant } from '../../core/dates';
import { type CalendarEventType, eventTypeLabels } from '../../features/calendar/records';
import type { TeacherOverview } from '../../features/reports/records';
import { BoardSection, Row, Well } from '../../ui';

interface Props {
  events: TeacherOverview['upcomingEvents'];
  /** Undefined if there is no calendar to open. */
  onAll?: () => void;
}

export function UpcomingEvents({ events, onAll }: Props) {
  // Missing and empty lists both hide the whole section, title and calendar link included, instead
  // of showing an empty note.
  if (!events?.length) return null;
  return (
    <BoardSection title="قادم" icon="calendar" link={onAll && 'التقويم'} onLink={onAll} flush testID="section-events">
      {events.slice(0, 2).map(({ id, title, type, startDate }) => (
        <Row
          key={id}
          leading={<Well icon="calendar" size={40} />}
          title={title}
          subtitle={`${eventTypeLabels[type as CalendarEventType] ?? type} · ${formatDateLevant(startDate)}`}
          onPress={onAll}
          testID={`event-${id}`}
        />
      ))}
    </BoardSection>
  );
}
