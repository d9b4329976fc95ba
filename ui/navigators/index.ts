export { createStack } from './createStack';
export { createTabs } from './createTabs';
export { stackOf, type StackRoute, withoutHeader } from './stackOf';
export { whenNeeded } from './whenNeeded';
export { type RouteChapter, type RouteEntry, useRouteChapters } from './useRouteChapters';
export { useLeaveGuard } from './useLeaveGuard';
