import {
  CommonActions,
  type EventArg,
  type NavigationAction,
  type NavigationProp,
  type ParamListBase,
  useNavigation,
} from '@react-navigation/native';

/** Routes are opened by name across features, so a screen knows them by name only. */
export type AppNavigation = NavigationProp<ParamListBase>;

export const useAppNavigation = () => useNavigation<AppNavigation>();

/** Opens a route; one that is already in the stack is gone back to, so no screen ever stands there twice. */
export const openRoute = (navigation: AppNavigation, name: string, params?: object) =>
  navigation.navigate(name, params, { pop: true });

/** The nearest navigator, from this one outward, of which this holds. */
function nearest(
  navigation: AppNavigation | undefined,
  isIt: (state: ReturnType<AppNavigation['getState']>) => boolean,
): AppNavigation | undefined {
  return !navigation || isIt(navigation.getState()) ? navigation : nearest(navigation.getParent(), isIt);
}

/** Whether a route stands in this navigator or in one around it. Features are offered only where a role has them. */
export const canOpen = (navigation: AppNavigation | undefined, name: string) =>
  !!nearest(navigation, ({ routeNames }) => routeNames.includes(name));

/**
 * Jumps to a route inside other navigators, outermost name first: `openNested(nav, ['Study', 'AcademicAdmin', 'Years'])`.
 * Each level is laid above its first screen, also in a tab not visited yet, so that there is a way back. Whoever goes
 * back from a screen in another tab returns to the one where they were.
 */
export function openNested(navigation: AppNavigation, path: readonly [string, ...string[]], params?: object) {
  const [outermost, ...inner] = path;
  const { type, routes, index } = nearest(navigation, ({ routeNames }) => routeNames.includes(outermost))!.getState();
  const changesTab = type === 'tab' && routes[index]!.name !== outermost;
  const nested = inner.reduceRight<object | undefined>(
    (below, screen) => ({ screen, initial: false, ...(below && { params: below }) }),
    changesTab ? { ...params, isFromOtherTab: true } : params,
  );
  openRoute(navigation, outermost, nested);
}

/** The listeners of every stack's screens. */
export const backToFormerTab = ({ navigation, route }: { navigation: AppNavigation; route: { params?: object } }) => ({
  beforeRemove({ data: { action } }: EventArg<'beforeRemove', true, { action: NavigationAction }>) {
    const isLeft = action.type === 'GO_BACK' || action.type === 'POP';
    if (!isLeft || !route.params || !('isFromOtherTab' in route.params)) return;
    const around = navigation.getParent();
    // A screen around the tabs may be left instead, and they with it.
    if (nearest(around, ({ routes }) => routes.some(({ key }) => key === action.source))) return;
    const tabs = nearest(around, ({ type }) => type === 'tab');
    tabs?.dispatch({ ...CommonActions.goBack(), target: tabs.getState().key });
  },
});
