import { useState } from 'react';

import { useStateWithin } from '../../core/useStateWithin';

/**
 * The rows of a list that are picked for one action on all of them. Another `view`, that is another page or filter,
 * empties the selection and lets the person go on picking: nobody deletes what they no longer see. For the same reason
 * only those of the `selectable` rows in view count: a row can be picked while the page that replaces it is on its way.
 */
export function useSelection(view: string, selectable: string[]) {
  const [isSelecting, setSelecting] = useState(false);
  const [picked, setPicked] = useStateWithin<string[]>(view, []);
  const isInView = (id: string) => selectable.includes(id);
  // The same list as long as it can be, for rows that are drawn anew with another one.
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
    /** Begins selecting where nobody did yet, as a long press on a row does. */
    toggle: (id: string) => {
      setSelecting(true);
      setPicked((others) => (others.includes(id) ? others.filter((other) => other !== id) : [...others, id]));
    },
    /** Undefined while nothing is being selected, when rows show no box. */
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
