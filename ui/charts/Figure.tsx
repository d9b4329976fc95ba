import type { ViewProps } from 'react-native';

import { LeftToRight } from '../../core/platform/LeftToRight';

interface Props extends ViewProps {
  /** What the drawing shows, for those who can't see it; one that says nothing is passed over. */
  says: string;
}

/** A drawing that is read out as one thing, its points counted from the left on every device. */
export function Figure({ says, ...view }: Props) {
  const spoken = says ? ({ accessible: true, role: 'img', 'aria-label': says } as const) : { 'aria-hidden': true };
  return <LeftToRight {...spoken} {...view} />;
}

/** Parts of what a figure says, joined as Arabic joins them. */
export const listed = (parts: string[]) => parts.join('، ');

/** A number as one would say it: an average has endless decimals. */
export const said = (value: number) => `${Math.round(value * 10) / 10}`;

interface Line {
  /** Whose values they are. */
  label?: string;
  values: readonly (number | null)[];
}

/** Each label with its values, of those that have one. */
export const saidByLabel = (labels: readonly string[], lines: readonly Line[]) =>
  listed(
    labels.flatMap((label, index) => {
      const values = lines.flatMap((line) => {
        const value = line.values[index];
        return value != null && Number.isFinite(value) ? [[line.label, said(value)].filter(Boolean).join(' ')] : [];
      });
      return values.length ? [`${label} ${values.join(' / ')}`] : [];
    }),
  );
