import { useState } from 'react';

import { useKeyedState } from '../../core/useKeyedState';

/**
 * Multiple selection in a list. A new `view` (another page or filter) clears the selection but stays in selection mode,
 * so that nobody deletes rows they no longer see. For the same reason only `rows` count, and none of them as long as they
 * are the placeholder of the new view: the filter doesn't mean them.
 */
export function useSelection(view: string, rows: string[], { isPlaceholderData }: { isPlaceholderData: boolean }) {
  const [isSelecting, setSelecting] = useState(false);
  const [picked, setPicked] = useKeyedState<string[]>(view, []);
  const selectable = isPlaceholderData ? [] : rows;
  const isInView = (id: string) => selectable.includes(id);
  // The same array where possible, because a new one re-renders the rows.
  const ids = picked.every(isInView) ? picked : picked.filter(isInView);

  const clear = () => setPicked([]);
  const stop = () => {
    setSelecting(false);
    clear();
  };
  return {
    isSelecting,
    ids,
    start: () => setSelecting(true),
    stop,
    /** Also enters selection mode, for a long press on a row. */
    toggle: (id: string) => {
      setSelecting(true);
      if (!isInView(id)) return;
      setPicked((others) => (others.includes(id) ? others.filter((other) => other !== id) : [...others, id]));
    },
    /** Undefined outside selection mode, when rows show no checkbox. */
    isSelected: (id: string) => (isSelecting ? ids.includes(id) : undefined),
    /** The properties of the `SelectionBar` over the rows. */
    bar: {
      selectedCount: ids.length,
      visibleCount: selectable.length,
      onSelectAll: () => setPicked(selectable),
      onClear: clear,
      onExit: stop,
    },
  };
}

export type Selection = ReturnType<typeof useSelection>;
