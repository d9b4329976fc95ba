import {
  CommonActions,
  type EventArg,
  type NavigationAction,
  type NavigationProp,
  type ParamListBase,
  StackActions,
  useNavigation,
} from '@react-navigation/native';

/** Every route with its params. Features open each other's screens without importing them, so each adds its own here. */
export interface AllRoutes {
  // The buttons of every header open these.
  AccountProfile: undefined;
  Notifications: undefined;
}

export type RouteName = keyof AllRoutes;

/** The routes that open without params, as an index opens them. */
export type PlainRoute = { [Name in RouteName]: undefined extends AllRoutes[Name] ? Name : never }[RouteName];

type ParamsOf<Name extends RouteName, Options extends unknown[] = []> = undefined extends AllRoutes[Name]
  ? [params?: AllRoutes[Name], ...Options]
  : [params: AllRoutes[Name], ...Options];

/** Any screen's, whichever routes it knows. */
export type AppNavigation = NavigationProp<ParamListBase>;

export const useAppNavigation = () => useNavigation<NavigationProp<Pick<AllRoutes, RouteName>>>();

/**
 * Opens a route, or goes back to it when it is already in the stack, which closes the screens above it. Where one of them
 * may be a half-filled form, `navigate` opens the route anew.
 */
export const openRoute = <Name extends RouteName>(navigation: AppNavigation, name: Name, ...[params]: ParamsOf<Name>) =>
  navigation.navigate<string>(name, params, { pop: true });

/**
 * Closes a screen that is done, wherever the person is by now. While another tab is in front, the screen's own stack
 * takes it out; one that was left already stays left. `goBack` is how it closes in front of the person.
 */
export function closeScreen(navigation: AppNavigation, goBack: () => void = navigation.goBack): void {
  if (navigation.isFocused()) goBack();
  else navigation.dispatch(({ key }) => ({ ...StackActions.pop(), target: key }));
}

/** The nearest navigator, from this one outward, whose state passes the test. */
function nearest(
  navigation: AppNavigation | undefined,
  isIt: (state: ReturnType<AppNavigation['getState']>) => boolean,
): AppNavigation | undefined {
  return !navigation || isIt(navigation.getState()) ? navigation : nearest(navigation.getParent(), isIt);
}

/** Whether this navigator, or one around it, has the route. Each role has only some of the features. */
export const canOpen = (navigation: AppNavigation | undefined, name: RouteName) =>
  !!nearest(navigation, ({ routeNames }) => routeNames.includes(name));

/**
 * Opens a route inside nested navigators, outermost name first: `openNested(nav, ['Study', 'AcademicAdmin', 'Years'])`.
 * Each navigator keeps its first screen below the opened one, even in a tab not visited yet, so that there is a way
 * back. Going back from a screen in another tab returns to the former tab. `pop` closes the screens above one that is
 * open already.
 */
export function openNested<Name extends RouteName>(
  navigation: AppNavigation,
  path: readonly [...RouteName[], Name],
  ...[params, { pop = false } = {}]: ParamsOf<Name, [options?: { pop?: boolean }]>
) {
  const [outermost, ...inner] = path;
  const { type, routes, index } = nearest(navigation, ({ routeNames }) => routeNames.includes(outermost))!.getState();
  const changesTab = type === 'tab' && routes[index]!.name !== outermost;
  const nested = inner.reduceRight<object | undefined>(
    (below, screen) => ({ screen, initial: false, pop, ...(below && { params: below }) }),
    changesTab ? { ...params, isFromOtherTab: true } : params,
  );
  navigation.navigate<string>(outermost, nested, { pop: true });
}

/** Listeners for every stack's screens: going back from one that `openNested` opened returns to the former tab. */
export const backToFormerTab = ({ navigation, route }: { navigation: AppNavigation; route: { params?: object } }) => ({
  beforeRemove({ data: { action } }: EventArg<'beforeRemove', true, { action: NavigationAction }>) {
    const isLeft = navigation.isFocused() && (action.type === 'GO_BACK' || action.type === 'POP');
    if (!isLeft || !route.params || !('isFromOtherTab' in route.params)) return;
    const around = navigation.getParent();
    // When a stack around the tabs goes back, it removes this screen along with them, and no tab needs to change.
    if (nearest(around, ({ routes }) => routes.some(({ key }) => key === action.source))) return;
    const tabs = nearest(around, ({ type }) => type === 'tab');
    tabs?.dispatch({ ...CommonActions.goBack(), target: tabs.getState().key });
  },
});
