import { NavigationContainer } from '@react-navigation/native';
import { QueryClientProvider } from '@tanstack/react-query';
import type { ReactNode } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';

import { queryClient } from '../core/queryClient';
import { AuthProvider } from '../core/session/AuthProvider';
import { strings } from '../core/text/strings';
import { KeyboardInsetRoot } from '../ui';
import { BrandThemeGate } from './BrandThemeGate';
import { linking } from './linking';
import { navigationTheme } from './navigationTheme';

export function AppProviders({ children }: { children: ReactNode }) {
  return (
    <SafeAreaProvider>
      <QueryClientProvider client={queryClient}>
        <AuthProvider>
          <BrandThemeGate>
            <NavigationContainer
              direction="rtl"
              linking={linking}
              theme={navigationTheme()}
              documentTitle={{ formatter: pageTitle }}
            >
              <KeyboardInsetRoot>{children}</KeyboardInsetRoot>
            </NavigationContainer>
          </BrandThemeGate>
        </AuthProvider>
      </QueryClientProvider>
    </SafeAreaProvider>
  );
}

const pageTitle = (screen?: { title?: string }) =>
  [screen?.title, strings.institute.platformName].filter(Boolean).join(' · ');
