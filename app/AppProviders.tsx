/*
 * The order of these providers matters: the brand gate reads the institute's profile as a query,
 * so it lies inside the query client, and what it wraps remounts when the theme key changes.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import type { ReactNode } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';

import { queryClient } from '../core/queryClient';
import { KeyboardInsetRoot } from '../ui/inputs';
import { BrandThemeGate } from './BrandThemeGate';

export function AppProviders({ children }: { children: ReactNode }) {
  return (
    <SafeAreaProvider>
      <QueryClientProvider client={queryClient}>
        <BrandThemeGate>
          <KeyboardInsetRoot>{children}</KeyboardInsetRoot>
        </BrandThemeGate>
      </QueryClientProvider>
    </SafeAreaProvider>
  );
}
