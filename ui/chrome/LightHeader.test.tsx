/*
 * Puts the header and the tab bar into real tab and stack navigators and checks what they offer
 * from different places. The header's data comes from a query client and a session store that the
 * tests share, both filled again before each test. `show` builds the app around the first tab,
 * Today, and returns the navigation ref, through which a test asks for the open route.
 */
import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { createNavigationContainerRef, NavigationContainer, type ParamListBase } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { tenantKeys } from '../../core/institute/queries';
import { cacheRoots } from '../../core/writes/cacheRoots';
import type { SignedInUser } from '../../core/session/records';
import { useAuthStore } from '../../core/session/store';
import { LightHeader } from './LightHeader';
import { LightTabBar } from './LightTabBar';

const Tabs = createBottomTabNavigator();
const Stack = createNativeStackNavigator();
/**
 * Disabled queries fetch nothing, so the header sees just what `beforeEach` puts into the cache.
 * The infinite `gcTime` keeps entries that no component reads.
 */
const records = new QueryClient({ defaultOptions: { queries: { enabled: false, gcTime: Infinity } } });
const user = { id: '1', fullName: 'سلمى الخطيب', role: 'ADMIN' } as SignedInUser;

// One test signs the user out in the shared store, so the user has to be set again each time.
beforeEach(() => {
  records.setQueryData(tenantKeys.profile, { name: 'مدرسة الأمل' });
  records.setQueryData(cacheRoots.unreadCount, 12);
  useAuthStore.setState({ user });
});

/**
 * Without `onBack` this counts as a first screen. `Details` passes one that does nothing, which is
 * enough to make its header that of an inner screen.
 */
const Today = () => <LightHeader title="اليوم" />;
const Details = () => <LightHeader title="التفاصيل" onBack={() => {}} />;

const Office = () => (
  <Stack.Navigator screenOptions={{ headerShown: false }}>
    <Stack.Screen name="Index" component={Today} />
    <Stack.Screen name="Notifications" component={Details} />
  </Stack.Navigator>
);

function show(others: Record<string, () => React.JSX.Element>, tabPress = () => {}) {
  const navigation = createNavigationContainerRef<ParamListBase>();
  render(
    <QueryClientProvider client={records}>
      <NavigationContainer ref={navigation}>
        <Tabs.Navigator
          screenListeners={{ tabPress }}
          screenOptions={{ headerShown: false }}
          tabBar={(props) => <LightTabBar {...props} icons={{}} />}
        >
          <Tabs.Screen name="Today" component={Today} />
          {Object.entries(others).map(([name, component]) => (
            <Tabs.Screen key={name} name={name} component={component} />
          ))}
        </Tabs.Navigator>
      </NavigationContainer>
    </QueryClientProvider>,
  );
  return navigation;
}

// The tab navigator has no route "Notifications", but it has "Office", so the bell opens the
// nested screen. Going back must then lead to `Index` and not to Today.
it("opens the administrator's notifications from another tab, above that tab's first screen", () => {
  const navigation = show({ Office });
  fireEvent.press(screen.getByRole('button', { name: 'الإشعارات، 12 غير مقروء' }));
  expect(navigation.getCurrentRoute()?.name).toBe('Notifications');
  act(() => navigation.goBack());
  expect(navigation.getCurrentRoute()?.name).toBe('Index');
});

// Neither tab is called "Notifications" or "Office". The last query throws if it finds nothing,
// which proves that the header was drawn at all.
it('has no bell where nothing leads to notifications', () => {
  show({ Details });
  expect(screen.queryByTestId('header-bell')).toBeNull();
  screen.getByTestId('header-theme-toggle');
});

it('says who is signed in on a first screen, and offers nobody a bell or a look when nobody is', () => {
  show({ Office });
  // The header joins the words of the date with no-break spaces. The library turns them into plain
  // ones before matching, so the pattern can use spaces.
  screen.getByText(/^سلمى الخطيب · .+، \d+ /);

  act(() => useAuthStore.setState({ user: null }));
  expect(screen.queryByText(/سلمى/)).toBeNull();
  expect(screen.queryAllByRole('button')).toEqual([]);
});

it('leaves a tab closed when a listener holds its press back', () => {
  const tabPress = jest.fn();
  const navigation = show({ Details }, tabPress);
  const pressDetails = () => fireEvent.press(screen.getByRole('tab', { name: 'Details' }));

  // Holds back just the next press; later ones go through.
  tabPress.mockImplementationOnce((event) => event.preventDefault());
  pressDetails();
  expect(navigation.getCurrentRoute()?.name).toBe('Today');

  // The second press opens the tab. The third meets a tab that is already open and still emits its
  // event, hence three calls in all.
  pressDetails();
  pressDetails();
  expect(navigation.getCurrentRoute()?.name).toBe('Details');
  expect(tabPress).toHaveBeenCalledTimes(3);
});

test('a header that stays on show over midnight names the new day', () => {
  // Months count from 0, so 9 is October. Twenty minutes after 23:50 it is 0:10 on the 13th. The
  // clock has to be faked before the header is rendered, or its timers would be real.
  jest.useFakeTimers({ now: new Date(2026, 9, 12, 23, 50) });
  show({});
  expect(screen.getByText(/12 تشرين الأول/)).toBeOnTheScreen();
  act(() => jest.advanceTimersByTime(20 * 60_000));
  expect(screen.getByText(/13 تشرين الأول/)).toBeOnTheScreen();
  jest.useRealTimers();
});
