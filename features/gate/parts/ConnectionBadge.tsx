/*
 * Shows whether a device is online as a badge with word and tone.
 */
import { KitBadge } from '../../../ui';
import { connectionWord } from '../words';

export const ConnectionBadge = ({ online }: { online: boolean }) => (
  <KitBadge label={connectionWord(online)} tone={online ? 'success' : 'neutral'} />
);
