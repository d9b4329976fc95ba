/*
 * Keeps the search text and the picked students, and searches as the text changes. `picker` holds
 * the props to spread into a `StudentPicker`; the rest is for its owner, who sends `pickedIds` and
 * then calls `startOver`.
 */
import { useState } from 'react';

import { useSearchTerm } from '../../../core/useSearchTerm';
import { useAdminStudents } from '../queries';
import type { PickedStudent } from './StudentPicker';

/** The state of a `StudentPicker`: its search and its selection. */
export function usePickedStudents() {
  const [search, setSearch] = useState('');
  const [picked, setPicked] = useState<PickedStudent[]>([]);
  const { data, isPending, isError, refetch } = useAdminStudents({ search: useSearchTerm(search) || undefined });

  const toggle = (id: string, label: string) =>
    setPicked((others) =>
      others.some((other) => other.id === id) ? others.filter((other) => other.id !== id) : [...others, { id, label }],
    );
  /** Once these were sent. What was picked or typed meanwhile stays. */
  const startOver = () => {
    // `picked` is the selection of the render that created this function, and entries are compared
    // by identity. If A and B were sent and C was picked meanwhile, C stays.
    setPicked((latest) => latest.filter((student) => !picked.includes(student)));
    setSearch((latest) => (latest === search ? '' : latest));
  };
  return {
    picked,
    pickedIds: picked.map(({ id }) => id),
    startOver,
    picker: {
      searchValue: search,
      onSearchChange: setSearch,
      results: data?.data ?? [],
      loading: isPending,
      isError,
      onRetry: () => void refetch(),
      selected: picked,
      onToggle: toggle,
    },
  };
}
