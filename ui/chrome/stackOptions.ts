/*
 * Merges the shared look of a stack's header and screens into navigator or screen options, given
 * either as an object or as a function of props.
 */
import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';

import { GradientHeader } from './GradientHeader';
import type { HelpOptions } from './help';

type StackOptions = NativeStackNavigationOptions & HelpOptions;

/** Every stack's header floats over its screens, and the board behind them shows through. */
export const stackChrome = {
  headerTransparent: true,
  contentStyle: { backgroundColor: 'transparent' },
  animation: 'fade_from_bottom',
} satisfies StackOptions;

type OptionsOf<Props> = (props: Props) => StackOptions;

export function withChrome(options?: StackOptions): StackOptions;
export function withChrome<Props>(options: OptionsOf<Props>): OptionsOf<Props>;
export function withChrome<Props>(options?: StackOptions | OptionsOf<Props>): StackOptions | OptionsOf<Props> {
  // The chrome is spread last, so it wins over the same keys in `options`. Without options the
  // result is the chrome alone.
  if (typeof options !== 'function') return { ...options, ...stackChrome };
  // Merged at each call, so options that depend on props stay current.
  return (props) => ({ ...options(props), ...stackChrome });
}

export const appStackScreenOptions = withChrome({ header: GradientHeader });
