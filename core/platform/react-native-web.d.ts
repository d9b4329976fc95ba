/** What browsers are given beyond the phones' components. */
declare module 'react-native-web' {
  export function useLocaleContext(): { direction: 'ltr' | 'rtl' };
}
