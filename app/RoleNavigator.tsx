import { type ComponentType, useCallback, useEffect, useState } from 'react';

import type { Role } from '../core/session/records';
import { strings } from '../core/text/strings';
import { AuthNavigator } from '../features/accounts/AuthNavigator';
import { Aurora, ErrorView } from '../ui';
import { SplashScreen } from './SplashScreen';

const plainHome = async () => (await import('../homes/RoleHome')).RoleHome;

/** In a browser each comes as a script of its own, so that nobody waits for the screens of another role. */
const navigators: Record<Role, () => Promise<ComponentType>> = {
  ADMIN: plainHome,
  SECRETARY: plainHome,
  ACCOUNTANT: plainHome,
  ARCHIVIST: plainHome,
  TEACHER: plainHome,
  GUARDIAN: plainHome,
  STUDENT: plainHome,
};

export function RoleNavigator({ role }: { role: Role }) {
  // The server may name a role that this version of the app doesn't know.
  return role in navigators ? <LoadedNavigator key={role} role={role} /> : <AuthNavigator />;
}

const arrived = new Map<Role, ComponentType>();

function LoadedNavigator({ role }: { role: Role }) {
  const [Navigator, setNavigator] = useState(() => arrived.get(role));
  const [failed, setFailed] = useState(false);

  const load = useCallback(async () => {
    try {
      const loaded = await navigators[role]();
      arrived.set(role, loaded);
      setNavigator(() => loaded);
    } catch {
      setFailed(true);
    }
  }, [role]);

  useEffect(() => {
    if (!arrived.has(role)) void load();
  }, [load, role]);

  if (Navigator) return <Navigator />;
  if (!failed) return <SplashScreen />;
  const retry = () => {
    setFailed(false);
    void load();
  };
  return (
    <Aurora>
      <ErrorView message={strings.common.networkError} onRetry={retry} />
    </Aurora>
  );
}
