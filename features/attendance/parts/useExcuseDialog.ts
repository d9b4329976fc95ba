import { useCallback } from 'react';

import { useStateWithin } from '../../../core/useStateWithin';

/** The row for which a reason is being asked; another lesson or section on show closes the dialog. */
export function useExcuseDialog<Row>(owner: string) {
  const [{ row, visible }, set] = useStateWithin<{ row?: Row; visible: boolean }>(owner, { visible: false });
  return {
    /** Stays while the dialog fades. */
    row,
    visible,
    open: useCallback((asked: Row) => set({ row: asked, visible: true }), [set]),
    onClose: () => set({ row, visible: false }),
  };
}
