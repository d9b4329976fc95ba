import { canOpen, openNested, type PlainRoute, type RouteName, useAppNavigation } from '../../../core/navigation';

/** Opens a screen of another feature on top of the timetable's navigator, so that going back returns here. */
export function useOpenOtherFeature() {
  const navigation = useAppNavigation();
  return (feature: RouteName, screen: PlainRoute) => {
    const around = navigation.getParent();
    if (around && canOpen(around, feature)) openNested(around, [feature, screen]);
  };
}
