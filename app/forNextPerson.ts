import type { NavigationState, PartialState } from '@react-navigation/native';

/**
 * The navigation state for the next person when one with the same role takes over. It leaves out screens with params,
 * because they show records of the former person, but keeps the first screen of each stack. Route keys are dropped too,
 * which remounts every screen: otherwise text typed by the former person could be saved in the name of the next one.
 */
export function forNextPerson(state: NavigationState): PartialState<NavigationState> {
  const isTabs = state.type === 'tab';
  const routes = state.routes
    .filter(({ params }) => isTabs || !params)
    .map(({ name, state: inner }) => ({
      name,
      // A nested navigator that hasn't been rendered yet has no complete state, and starts from its first screen.
      ...(inner?.stale === false && { state: forNextPerson(inner as NavigationState) }),
    }));
  const [first] = state.routeNames;
  if (first && routes[0]?.name !== first) routes.unshift({ name: first });
  return { routes, index: isTabs ? state.index : routes.length - 1 };
}
