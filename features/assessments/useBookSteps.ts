import { type RouteProp, useRoute } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';

import { useAppNavigation } from '../../core/navigation';
import { hasUnsavedForm } from '../../core/unsavedForms';
import { type BookRoutes, type BookStep, stepOfIntent } from './book';

/**
 * The current step. `opening` is a new number for each step, so that opening the same assessment again resets its
 * state.
 */
export function useBookSteps() {
  const navigation = useAppNavigation();
  const intent = useRoute<RouteProp<BookRoutes, 'TeacherAssessments'>>().params?.intent;
  const handled = useRef<number>(undefined);
  const [{ step, opening }, show] = useState<{ step: BookStep; opening: number }>({
    step: { name: 'list' },
    opening: 0,
  });

  useEffect(() => {
    if (!intent || intent.nonce === handled.current) return;
    handled.current = intent.nonce;
    // The list doesn't replace marks that are still to be saved.
    if (intent.type !== 'list' || !hasUnsavedForm()) {
      show((before) => ({ step: stepOfIntent(intent), opening: before.opening + 1 }));
    }
    navigation.setParams({ intent: undefined });
  }, [intent, navigation]);

  /** Does nothing if another step has been opened meanwhile, for example while a request was pending. */
  const go = (next: BookStep) =>
    show((before) => (before.opening === opening ? { step: next, opening: opening + 1 } : before));
  return { step, opening, go };
}
