import type { ComponentType, ReactNode } from 'react';

import { useAuthStore } from '../../core/session/store';
import { EmptyState } from '../../ui';

const ROLE_TITLE = 'للمدير والمحاسب';
const ROLE_BODY = 'الشؤون المالية من صلاحيات المدير والمحاسب وحدهما.';

/** Secretaries may not see money, even while they act with administrator rights. */
export const useFinanceVisible = () => useAuthStore(({ user }) => user?.role !== 'SECRETARY');

/** Shows its children to roles that may see money, and a message to all others. */
export const FinanceGate = ({ children }: { children: ReactNode }) =>
  useFinanceVisible() ? children : <EmptyState title={ROLE_TITLE} description={ROLE_BODY} />;

/** Wraps a screen or navigator in `FinanceGate`. For a secretary it isn't rendered, so it sends no requests. */
export function withFinanceGate<Props extends object>(Screen: ComponentType<Props>) {
  const Gated = (props: Props) => (
    <FinanceGate>
      <Screen {...props} />
    </FinanceGate>
  );
  Gated.displayName = `withFinanceGate(${Screen.displayName || Screen.name || 'Component'})`;
  return Gated;
}
