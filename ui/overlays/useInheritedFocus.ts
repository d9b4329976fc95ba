import type { RefObject } from 'react';
import type { View } from 'react-native';

/** Only browsers have a keyboard focus to restore. */
export const useInheritedFocus = (): RefObject<View | null> | undefined => undefined;
