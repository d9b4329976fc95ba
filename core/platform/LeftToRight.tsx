import { View, type ViewProps } from 'react-native';

/** A phone takes the direction from the style, a browser from the attribute. */
const leftToRight = { dir: 'ltr', style: { direction: 'ltr' } } as const;

/** Keeps what is inside from being mirrored: clock times, and drawings whose points are counted from the left. */
export function LeftToRight({ style, ...rest }: ViewProps) {
  return <View {...leftToRight} {...rest} style={[leftToRight.style, style]} />;
}
