import type { TextStyle } from 'react-native';

import { alignStart } from '../../core/platform/direction';

/**
 * A phone colours the cursor by itself. Android's own padding would cut the lower edge of what is typed, and an iPhone
 * would put addresses and numbers at the opposite edge.
 */
export const platformInputStyle = (_cursorColor: string): TextStyle => ({ padding: 0, textAlign: alignStart });

/** Enter closes a phone's keyboard. */
export const platformSubmit = () => ({});
