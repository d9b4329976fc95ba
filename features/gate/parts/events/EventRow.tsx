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
    subtitle={`${event.gateDevice.name} · ${formatDateTime(event.timestamp)}`}
    subtitleLines={2}
    trailing={<EventEnd type={event.type} onRemove={onRemove} removing={removing} />}
  />
);

export const personOf = ({ student, teacher }: GateEvent) => (student ?? teacher)?.fullName ?? '—';
