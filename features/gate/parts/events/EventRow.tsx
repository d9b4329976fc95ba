import { formatDateTime } from '../../../../core/dates';
import { ListRow } from '../../../../ui';
import type { GateEvent } from '../../records';
import { EventEnd } from './EventEnd';

interface Props {
  event: GateEvent;
  onRemove?: () => void;
  removing: boolean;
}

/** The person, device and time of a gate event. */
export const EventRow = ({ event, onRemove, removing }: Props) => (
  <ListRow
    title={personOf(event)}
    // Device names are often in Latin letters. Without these direction marks they would reorder the date after them.
    subtitle={`\u200f\u2068${event.gateDevice.name}\u2069 · ${formatDateTime(event.timestamp)}`}
    trailing={<EventEnd event={event} onRemove={onRemove} removing={removing} />}
  />
);

export const personOf = ({ student, teacher }: GateEvent) => (student ?? teacher)?.fullName ?? '—';
