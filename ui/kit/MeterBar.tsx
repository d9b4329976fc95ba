/*
 * Draws a progress bar in a status colour; the `primary` tone passes no colour and leaves the
 * choice to `ProgressBar`.
 */
import { ProgressBar, tagColors } from '../board';
import { KIT_TONES, type StatusTone } from './tones';

interface Props {
  pct: number;
  tone?: StatusTone;
}

export function MeterBar({ pct, tone = 'primary' }: Props) {
  return <ProgressBar pct={pct} color={tone === 'primary' ? undefined : tagColors(KIT_TONES[tone]).fg} />;
}
