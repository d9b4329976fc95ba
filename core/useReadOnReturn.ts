import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';

/** Reads something again whenever its screen comes to the front, since other screens change what it follows from. */
export function useReadOnReturn(refetch: (options: { cancelRefetch: boolean }) => Promise<unknown>): void {
  useFocusEffect(useCallback(() => void refetch({ cancelRefetch: false }), [refetch]));
}
