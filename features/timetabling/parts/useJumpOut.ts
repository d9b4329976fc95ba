import { canOpen, openNested, useAppNavigation } from '../../../core/navigation';

/** Opens a screen of another feature above the whole timetable, so that one comes back to where one was. */
export function useJumpOut() {
  const navigation = useAppNavigation();
  return (feature: string, screen: string) => {
    const around = navigation.getParent();
    if (around && canOpen(around, feature)) openNested(around, [feature, screen]);
  };
}
