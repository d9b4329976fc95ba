import { useCallback, useState } from 'react';

/**
 * A sheet about one thing. Given its opening as the key, it starts afresh each time; and what an earlier one still had
 * under way can't close it.
 */
export function useSheet<Subject>() {
  const [sheet, setSheet] = useState<{ opening: number; visible: boolean; subject?: Subject }>({
    opening: 0,
    visible: false,
  });
  // Stays the same, for the rows of a list that needn't be drawn anew when a sheet opens.
  const open = useCallback(
    (subject: Subject) => setSheet(({ opening }) => ({ opening: opening + 1, visible: true, subject })),
    [],
  );
  const onClose = () =>
    setSheet((latest) => (latest.opening === sheet.opening ? { ...latest, visible: false } : latest));
  return { ...sheet, open, onClose };
}
