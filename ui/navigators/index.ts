export { createBottomTabNavigator as createTabs } from '@react-navigation/bottom-tabs';
export { createNativeStackNavigator as createStack } from '@react-navigation/native-stack';
export { stackOf, type StackRoute, withoutHeader } from './stackOf';
export { placeholderOfHeight, lazyComponent } from './lazyComponent';
export { type RouteChapter, type RouteEntry, useRouteChapters } from './useRouteChapters';
export { useLeaveGuard } from './useLeaveGuard';
