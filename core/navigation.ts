import { type NavigationProp, type ParamListBase, useNavigation } from '@react-navigation/native';

/** Routes are opened by name across features, so a screen knows them by name only. */
export type AppNavigation = NavigationProp<ParamListBase>;

export const useAppNavigation = () => useNavigation<AppNavigation>();

/** Opens a route; one that is already in the stack is gone back to, so no screen ever stands there twice. */
export const openRoute = (navigation: AppNavigation, name: string, params?: object) =>
  navigation.navigate(name, params, { pop: true });

/**
 * Jumps to a route inside other navigators, outermost name first: `openNested(nav, ['Study', 'AcademicAdmin', 'Years'])`.
 * Each level is laid above its first screen, also in a tab not visited yet, so that there is a way back.
 */
export function openNested(navigation: AppNavigation, path: readonly [string, ...string[]], params?: object) {
  const [outermost, ...inner] = path;
  const nested = inner.reduceRight<object | undefined>(
    (below, screen) => ({ screen, initial: false, ...(below && { params: below }) }),
    params,
  );
  openRoute(navigation, outermost, nested);
}

/** Whether a route stands in this navigator or in one around it. Features are offered only where a role has them. */
export const canOpen = (navigation: AppNavigation | undefined, name: string): boolean =>
  !!navigation && (navigation.getState().routeNames.includes(name) || canOpen(navigation.getParent(), name));
