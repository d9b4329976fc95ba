import { useCallback } from 'react';
import { create } from 'zustand';

import { useAuthStore } from '../../core/session/store';
import type { AcademicYear } from './records';

type ViewedYear = Pick<AcademicYear, 'id' | 'name'>;

/**
 * The viewed year is kept after signing out. It is stored with its institute, because its id means nothing in another
 * one.
 */
const useViewedYearStore = create<{ year: ViewedYear | null; instituteId?: string }>()(() => ({ year: null }));

/** The year that the administrator is browsing; null for the active one. */
export function useViewedYear(): ViewedYear | null {
  const { year, instituteId } = useViewedYearStore();
  return instituteId === useInstituteId() ? year : null;
}

export const useViewedYearId = () => useViewedYear()?.id;

export function useSetViewedYear() {
  const instituteId = useInstituteId();
  return useCallback((year: ViewedYear | null) => useViewedYearStore.setState({ year, instituteId }), [instituteId]);
}

const useInstituteId = () =>
  useAuthStore(({ accounts, activeAccountId }) => accounts.find(({ userId }) => userId === activeAccountId)?.tenantId);
