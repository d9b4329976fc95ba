import type { ComponentType, ReactNode } from 'react';

import { useAuthStore } from '../../core/session/store';
import { EmptyState } from '../../ui';

const ROLE_TITLE = 'للمدير والمحاسب';
const ROLE_BODY = 'الشؤون المالية من صلاحيات المدير والمحاسب وحدهما.';

/** A secretary who acts as the administrator stays a secretary, and money isn't theirs to see. */
export const useFinanceVisible = () => useAuthStore(({ user }) => user?.role !== 'SECRETARY');

/** Says whose business money is, in place of what it is built around. */
export const FinanceGate = ({ children }: { children: ReactNode }) =>
  useFinanceVisible() ? children : <EmptyState title={ROLE_TITLE} description={ROLE_BODY} />;

/** The same screen or stack behind the gate: for a secretary it isn't built, so none of its records are read. */
export function withFinanceGate<Props extends object>(Screen: ComponentType<Props>) {
  const Gated = (props: Props) => (
    <FinanceGate>
      <Screen {...props} />
    </FinanceGate>
  );
  Gated.displayName = `withFinanceGate(${Screen.displayName || Screen.name || 'Component'})`;
  return Gated;
}
