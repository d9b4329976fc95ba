import type { RefObject } from 'react';
import type { View } from 'react-native';

/** A phone has no focus to lose. */
export const useFocusHeir = (): RefObject<View | null> | undefined => undefined;
