import type { NavigationState } from '@react-navigation/native';

/**
 * What stays open when another person of the same role takes over. A screen with parameters shows a record of the former
 * person, so it goes; the first one of each stack is always there to go back to.
 */
export function forNextPerson(state: NavigationState): NavigationState {
  const isTabs = state.type === 'tab';
  const routes = state.routes
    .filter(({ params }) => isTabs || !params)
    .map(({ key, name, state: inner }) => ({
      key,
      name,
      // One that hasn't been drawn yet is not complete, and starts anew.
      ...(inner?.stale === false && { state: forNextPerson(inner as NavigationState) }),
    }));
  const [first] = state.routeNames;
  if (first && routes[0]?.name !== first) routes.unshift({ key: `${first}-next`, name: first });
  return { ...state, routes, index: isTabs ? state.index : routes.length - 1 };
}
