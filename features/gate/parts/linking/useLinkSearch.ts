import { useState } from 'react';

import { useSearchTerm } from '../../../../core/useSearchTerm';

const LINK_SEARCH_DEBOUNCE_MS = 350;

/** The text of a search for people to link, and the debounced search term. */
export function useLinkSearch() {
  const [text, setText] = useState('');
  return { term: useSearchTerm(text, LINK_SEARCH_DEBOUNCE_MS), field: { value: text, onChangeText: setText } };
}
