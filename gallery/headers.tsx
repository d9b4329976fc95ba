/*
 * Runs a real stack navigator inside SignedIn, so that headers are seen as the app's screen
 * options and layout produce them. Home opens first and shows the hero, the banner and the light
 * headers inside its own scroll view; its button pushes Sections, which has an overlong title and
 * its own right-hand button. The help content travels through the screen options.
 */
import { ScrollView } from 'react-native';

import { openRoute, useAppNavigation } from '../core/navigation';
import { Text } from '../core/text/Text';
import { theme } from '../core/theme/engine';
import { DButton } from '../ui/board';
import {
  ActingBanner,
  allowHelp,
  appStackScreenOptions,
  HeaderAccountActions,
  LightHeader,
  LogoutAction,
  LogoutButton,
  NotificationBellAction,
  ScreenHero,
  stackScreenLayout,
  type HelpEntry,
} from '../ui/chrome';
import { createStack } from '../ui/navigators';
import { AppAlertHost } from '../ui/overlays';
import { Shown } from './Shown';
import { SignedIn } from './SignedIn';

/**
 * A body may be one string or an array of strings, and both forms occur here. Home's header and
 * the hero take the whole object, while Sections borrows only the title and supplies a one-line
 * body without a guide.
 */
const HELP: HelpEntry = {
  title: 'كيف تُستخدم هذه الشاشة؟',
  body: ['اختر الشعبة أولاً.', 'علّم الغائبين فقط، فالبقية حاضرون.', 'اضغط "حفظ" قبل أن تغادر.'],
  guide: {
    title: 'دليل الحضور من أوّله',
    steps: [
      { title: '١. اختر الشعبة', body: 'تظهر شعب اليوم مرتّبة بحسب وقتها.' },
      { title: '٢. علّم الغائبين', body: ['ضغطة للغياب.', 'ضغطة ثانية للتأخر.'] },
      { title: '٣. احفظ', body: 'يصل الخبر إلى ولي الأمر بعد الحفظ.' },
    ],
  },
};

/**
 * Created once at module level: built inside the page, it would be a new component type on each
 * render, and React would remount the navigator and lose its place in the stack.
 */
const Stack = allowHelp(createStack());

/**
 * Notifications and AccountProfile are declared although no button written on this page opens them
 * by name; a stack can only push the names it declares.
 */
export default function HeadersPage() {
  return (
    <SignedIn>
      <Stack.Navigator screenOptions={appStackScreenOptions} screenLayout={stackScreenLayout}>
        <Stack.Screen name="Home" component={Home} options={{ title: 'الحضور', help: HELP }} />
        <Stack.Screen
          name="Sections"
          component={Pushed}
          options={{
            title: 'الصف السابع، الشعبة أ، وهو عنوان أطول من سطره',
            help: { title: HELP.title, body: 'سطر واحد بلا دليل.' },
            headerRight: () => <LogoutButton />,
          }}
        />
        <Stack.Screen name="Notifications" component={Pushed} options={{ title: 'الإشعارات' }} />
        <Stack.Screen name="AccountProfile" component={Pushed} options={{ title: 'حسابي' }} />
      </Stack.Navigator>
      <AppAlertHost />
    </SignedIn>
  );
}

/**
 * Function declarations are hoisted, so the page above can refer to this one. The empty subtitle
 * in the first light header is passed explicitly, unlike in the third, which leaves the prop out.
 */
function Home() {
  const navigation = useAppNavigation();
  const press = () => {};
  return (
    <ScrollView contentContainerStyle={{ gap: 20, paddingVertical: 12 }}>
      <DButton label="افتح الشعبة" onPress={() => openRoute(navigation, 'Sections')} style={{ marginHorizontal: 16 }} />
      <Shown name="ScreenHero">
        <ScreenHero
          title="أهلاً سلمى"
          info={HELP}
          action={
            <>
              <HeaderAccountActions />
              <NotificationBellAction />
            </>
          }
        />
        <ActingBanner label="تعمل الآن نيابةً عن ماهر صباغ" actionLabel="إنهاء" onAction={press} />
      </Shown>
      <Shown name="LightHeader: without logo, with a subtitle and LogoutAction, with a back arrow and the bell">
        <LightHeader title="بلا شعار" showLogo={false} subtitle="" floating={false} />
        <LightHeader title="الطلاب" subtitle="٣ شعب" right={<LogoutAction />} floating={false} />
        <LightHeader title="التفاصيل" onBack={press} bell floating={false} />
      </Shown>
    </ScrollView>
  );
}

/**
 * A const is not hoisted with its value, but the page reads it only while rendering, after the
 * module has finished loading.
 */
const Pushed = () => <Text style={{ padding: 16, color: theme().ink }}>تبدأ الشاشة تحت الترويسة.</Text>;
