import type { ViewProps } from 'react-native';

import { LeftToRight } from '../../core/platform/LeftToRight';
import { toTenths } from '../../core/rounding';

interface Props extends ViewProps {
  /** The text alternative. Screen readers skip a drawing whose text is empty. */
  says: string;
}

/**
 * A drawing that screen readers treat as one image. It is laid out left to right on every device, so that x coordinates
 * count from the left.
 */
export function Figure({ says, ...view }: Props) {
  const spoken = says ? ({ accessible: true, role: 'img', 'aria-label': says } as const) : { 'aria-hidden': true };
  return <LeftToRight {...spoken} {...view} />;
}

/** Joins the parts of a text alternative with Arabic commas. */
export const joinSpoken = (parts: string[]) => parts.join('، ');

/** Rounded to one decimal, because a screen reader would read out every decimal of an average. */
export const spokenNumber = (value: number) => `${toTenths(value)}`;

interface Line {
  /** Whose values they are. */
  label?: string;
  values: readonly (number | null)[];
}

/** Each label with its values. Labels without any are left out. */
export const spokenSeries = (labels: readonly string[], lines: readonly Line[]) =>
  joinSpoken(
    labels.flatMap((label, index) => {
      const values = lines.flatMap((line) => {
        const value = line.values[index];
        return value != null && Number.isFinite(value)
          ? [[line.label, spokenNumber(value)].filter(Boolean).join(' ')]
          : [];
      });
      return values.length ? [`${label} ${values.join(' / ')}`] : [];
    }),
  );
