import { type RouteProp, useRoute } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';

import { useAppNavigation } from '../../core/navigation';
import { type BookRoutes, type BookStep, stepOfIntent } from './book';

/** The step on show. Each has a number of its own, also when the same assessment is opened once more. */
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
    show((before) => ({ step: stepOfIntent(intent), opening: before.opening + 1 }));
    navigation.setParams({ intent: undefined });
  }, [intent, navigation]);

  /** A late answer leaves whoever has gone elsewhere meanwhile where they are. */
  const go = (next: BookStep) =>
    show((before) => (before.opening === opening ? { step: next, opening: opening + 1 } : before));
  return { step, opening, go };
}
