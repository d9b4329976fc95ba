import { useState } from 'react';

import { useStateWithin } from '../../core/useStateWithin';

/**
 * The rows of a list that are picked for one action on all of them. Another `view`, that is another page or filter,
 * empties the selection and lets the person go on picking: nobody deletes what they no longer see.
 */
export function useSelection(view: string) {
  const [isSelecting, setSelecting] = useState(false);
  const [ids, setIds] = useStateWithin<string[]>(view, []);

  const clear = () => setIds([]);
  const stop = () => {
    setSelecting(false);
    clear();
  };
  return {
    isSelecting,
    ids,
    start: () => setSelecting(true),
    stop,
    /** Begins selecting where nobody did yet, as a long press on a row does. */
    toggle: (id: string) => {
      setSelecting(true);
      setIds((others) => (others.includes(id) ? others.filter((other) => other !== id) : [...others, id]));
    },
    /** Undefined while nothing is being selected, when rows show no box. */
    isSelected: (id: string) => (isSelecting ? ids.includes(id) : undefined),
    /** The properties of a `SelectionBar` over rows of which these can be selected. */
    barOver: (selectable: string[]) => ({
      selectedCount: ids.length,
      visibleCount: selectable.length,
      onSelectAll: () => setIds(selectable),
      onClear: clear,
      onExit: stop,
    }),
  };
}

export type Selection = ReturnType<typeof useSelection>;
