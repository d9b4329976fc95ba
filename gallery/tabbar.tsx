/*
 * Runs a complete tab navigator with a nested stack inside the gallery, to show how the tab bar,
 * the headers and the content share the height. The tabs cover a screen with a hero, plain screens
 * and a stack whose screens come with and without a header. Filled frames the content of each, so
 * its outline and last line reveal whether a bar covers anything.
 */
import { useState } from 'react';
import { View } from 'react-native';

import { openRoute, useAppNavigation } from '../core/navigation';
import { Text } from '../core/text/Text';
import { theme } from '../core/theme/engine';
import { DButton } from '../ui/board';
import {
  appStackScreenOptions,
  ConsumeTabSpace,
  LightTabBar,
  ScreenHero,
  stackScreenLayout,
  tabScreenLayout,
} from '../ui/chrome';
import { TextField } from '../ui/inputs';
import { createStack, createTabs } from '../ui/navigators';
import { SignedIn } from './SignedIn';

/**
 * Both navigators are created once, outside the components. Creating them during a render would
 * yield new component types, and React would remount the screens and lose their state.
 */
const Tabs = createTabs();
const Stack = createStack();

/**
 * Badges are tried with 12, with 0 and left out. Office has no entry in the icons map, and it
 * reuses People, with a search text of its own.
 */
export default function TabBarPage() {
  return (
    <SignedIn>
      <Tabs.Navigator
        screenOptions={{ headerShown: false }}
        screenLayout={tabScreenLayout(['Study'])}
        tabBar={(props) => (
          <LightTabBar {...props} icons={{ Today: 'speedometer-outline', People: 'people-outline', Study: 'book' }} />
        )}
      >
        <Tabs.Screen name="Today" component={Today} options={{ title: 'اليوم', tabBarButtonTestID: 'tab-today' }} />
        <Tabs.Screen name="People" component={People} options={{ title: 'المستخدمون', tabBarBadge: 12 }} />
        <Tabs.Screen name="Study" component={Study} options={{ title: 'الدراسة', tabBarBadge: 0 }} />
        <Tabs.Screen name="Office" component={People} options={{ title: 'المكتب' }} />
      </Tabs.Navigator>
    </SignedIn>
  );
}

const Today = () => (
  <Filled>
    <ScreenHero title="اليوم" />
  </Filled>
);

function People() {
  const [text, setText] = useState('');
  return (
    <Filled>
      <TextField label="بحث" value={text} onChangeText={setText} />
    </Filled>
  );
}

/**
 * The tab's name is passed to tabScreenLayout above, so renaming the tab means changing that list
 * too.
 */
const Study = () => (
  <Stack.Navigator screenOptions={appStackScreenOptions} screenLayout={stackScreenLayout}>
    <Stack.Screen name="Index" component={Index} options={{ title: 'الدراسة' }} />
    <Stack.Screen name="AcademicYears" component={Filled} options={{ title: 'السنوات' }} />
    <Stack.Screen name="DailyAttendanceRoster" component={Roster} options={{ headerShown: false }} />
  </Stack.Navigator>
);

/**
 * Opens the two other screens of the stack by route name; the names must match those registered in
 * Study.
 */
function Index() {
  const navigation = useAppNavigation();
  return (
    <Filled>
      <DButton label="السنوات" onPress={() => openRoute(navigation, 'AcademicYears')} />
      <DButton label="بلا ترويسة" onPress={() => openRoute(navigation, 'DailyAttendanceRoster')} />
    </Filled>
  );
}

/**
 * This screen hides the stack's header and wraps its content in ConsumeTabSpace itself.
 */
const Roster = () => (
  <ConsumeTabSpace>
    <People />
  </ConsumeTabSpace>
);

/** The outline shows the space between the bars. */
function Filled({ children }: { children?: React.ReactNode }) {
  // With content above it, the text is pushed to the bottom edge by space-between, where an
  // overlapping tab bar would hide it first.
  const { secondary, ink2 } = theme();
  return (
    <View style={{ flex: 1, gap: 12, justifyContent: 'space-between', borderWidth: 1, borderColor: secondary }}>
      {children}
      <Text style={{ color: ink2 }}>آخر سطر في الشاشة</Text>
    </View>
  );
}
