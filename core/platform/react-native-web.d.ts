/** What browsers are given beyond the phones' components. */
declare module 'react-native-web' {
  import type { CSSProperties, ReactElement } from 'react';

  export function unstable_createElement(
    component: string,
    props: { style: unknown },
    options: { writingDirection: 'ltr' | 'rtl' },
  ): ReactElement<{ className?: string; style?: CSSProperties }>;
  export function useLocaleContext(): { direction: 'ltr' | 'rtl' };
}
