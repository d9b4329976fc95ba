/** What this package exports beyond React Native's own, as far as the app uses it. */
declare module 'react-native-web' {
  import type { CSSProperties, ReactElement } from 'react';

  export function unstable_createElement(
    component: string,
    props: { style: unknown },
    options: { writingDirection: 'ltr' | 'rtl' },
  ): ReactElement<{ className?: string; style?: CSSProperties }>;
  export function useLocaleContext(): { direction: 'ltr' | 'rtl' };
}
