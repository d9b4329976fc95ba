import { formatDateTime } from '../../../../core/dates';
import { ListRow } from '../../../../ui';
import type { GateEvent } from '../../records';
import { EventEnd } from './EventEnd';

interface Props {
  event: GateEvent;
  onRemove?: () => void;
  removing: boolean;
}

/** Who came or went, where and when. */
export const EventRow = ({ event, onRemove, removing }: Props) => (
  <ListRow
    title={personOf(event)}
    // A device is often called by its model, in Latin letters, which would turn the date around.
    subtitle={`\u200f\u2068${event.gateDevice.name}\u2069 · ${formatDateTime(event.timestamp)}`}
    trailing={<EventEnd event={event} onRemove={onRemove} removing={removing} />}
  />
);

export const personOf = ({ student, teacher }: GateEvent) => (student ?? teacher)?.fullName ?? '—';
