import type { NavigationState, PartialState } from '@react-navigation/native';

/**
 * What is open when another person of the same role takes over. A screen with parameters shows a record of the former
 * person, so it goes; the first one of each stack is always there to go back to. No screen keeps its key: it starts anew,
 * and what the former person typed there isn't saved in the name of the next.
 */
export function forNextPerson(state: NavigationState): PartialState<NavigationState> {
  const isTabs = state.type === 'tab';
  const routes = state.routes
    .filter(({ params }) => isTabs || !params)
    .map(({ name, state: inner }) => ({
      name,
      // One that hasn't been drawn yet is not complete, and starts anew.
      ...(inner?.stale === false && { state: forNextPerson(inner as NavigationState) }),
    }));
  const [first] = state.routeNames;
  if (first && routes[0]?.name !== first) routes.unshift({ name: first });
  return { routes, index: isTabs ? state.index : routes.length - 1 };
}
