import { useState } from 'react';

import { useSearchTerm } from '../../../../core/useSearchTerm';

const LINK_SEARCH_DEBOUNCE_MS = 350;

/** The text of a search for people to link, and the debounced search term, which is old while somebody types. */
export function useLinkSearch() {
  const [text, setText] = useState('');
  const term = useSearchTerm(text, LINK_SEARCH_DEBOUNCE_MS);
  return { term, isOld: term !== text.trim(), field: { value: text, onChangeText: setText } };
}
