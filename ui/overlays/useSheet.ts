import { useCallback, useState } from 'react';

/**
 * The state of a sheet about one subject. Use `opening` as the sheet's `key` to reset it each time. `onClose` closes
 * only the opening it was created for, so a request still pending from an earlier one can't close the sheet.
 */
export function useSheet<Subject>() {
  const [sheet, setSheet] = useState<{ opening: number; visible: boolean; subject?: Subject }>({
    opening: 0,
    visible: false,
  });
  // Memoized, so that opening a sheet doesn't re-render the rows of a list.
  const open = useCallback(
    (subject: Subject) => setSheet(({ opening }) => ({ opening: opening + 1, visible: true, subject })),
    [],
  );
  const onClose = () =>
    setSheet((latest) => (latest.opening === sheet.opening ? { ...latest, visible: false } : latest));
  return { ...sheet, open, onClose };
}
