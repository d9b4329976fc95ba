/*
 * Surrounds its children with a query cache, a session and a navigator that hold sample data, so
 * that components which expect a signed-in user can be drawn alone. The cache and the auth store
 * are filled as the module loads, before the first render. The store is shared, so importing this
 * module signs the sample user in for the whole page.
 */
import { NavigationContainer } from '@react-navigation/native';
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import type { ReactNode } from 'react';
import { View } from 'react-native';

import { tenantKeys } from '../core/institute/queries';
import { cacheRoots } from '../core/writes/cacheRoots';
import { useAuthStore } from '../core/session/store';
import { theme } from '../core/theme/engine';

/**
 * By default a query here never fetches: it shows what was put into the cache below, and one
 * without an entry stays pending.
 */
const records = new QueryClient({
  defaultOptions: { queries: { staleTime: Infinity, retry: false, enabled: false } },
});
records.setQueryData(tenantKeys.profile, {
  id: 'gallery',
  code: 'amal',
  name: 'مدرسة الأمل',
  logoPath: null,
  brandColor: null,
});
records.setQueryData(cacheRoots.unreadCount, 12);

useAuthStore.setState({
  isLoading: false,
  user: {
    id: 'gallery',
    fullName: 'سلمى الخطيب',
    role: 'TEACHER',
    phone: null,
    email: null,
    mustChangePassword: false,
  },
});

/** A phone screen with a signed-in user, for components that need an institute, a user and a navigator. */
export function SignedIn({ children }: { children: ReactNode }) {
  return (
    <QueryClientProvider client={records}>
      <View style={{ height: 720, borderWidth: 1, borderColor: theme().line }}>
        <NavigationContainer direction="rtl">{children}</NavigationContainer>
      </View>
    </QueryClientProvider>
  );
}
