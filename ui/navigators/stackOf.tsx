import type { ParamListBase, RouteProp } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { ComponentProps, ComponentType } from 'react';

import { backToFormerTab } from '../../core/navigation';
import { allowHelp, appStackScreenOptions, type HelpEntry, stackScreenLayout } from '../chrome';

const Stack = allowHelp(createNativeStackNavigator<ParamListBase>());

type ScreenProps = ComponentProps<typeof Stack.Screen>;

/** What a screen is given; its `navigation` is typed where the screen declares it. */
type Given<Routes extends ParamListBase, Name extends keyof Routes> = {
  route: RouteProp<Routes, Name>;
  navigation: any;
};

export interface StackRoute<
  Routes extends ParamListBase = ParamListBase,
  Name extends keyof Routes = string,
> extends Pick<ScreenProps, 'options'> {
  component: ComponentType | ComponentType<Given<Routes, Name>>;
  /** Or made of what the screen is opened with. */
  title?: string | ((params: Routes[Name]) => string);
  help?: HelpEntry;
}

/** Makes a stack of the routes by name; it opens on the first. Each index shows the entries whose routes stand here. */
export function stackOf<Routes extends ParamListBase = ParamListBase>(routes: {
  [Name in keyof Routes & string]: StackRoute<Routes, Name>;
}) {
  const screens = Object.entries(routes as Record<string, StackRoute>).map(
    ([name, { title, help, options, component }]) => (
      <Stack.Screen
        key={name}
        name={name}
        component={component}
        options={
          typeof options === 'function'
            ? options
            : ({ route }) => ({
                title: typeof title === 'function' ? title(route.params) : title,
                help,
                ...options,
              })
        }
      />
    ),
  );
  /** With another `about`, the stack begins anew: what is open was opened about the former. */
  return function AppStack({ about }: { about?: string }) {
    return (
      <Stack.Navigator
        screenOptions={appStackScreenOptions}
        screenLayout={stackScreenLayout}
        screenListeners={backToFormerTab}
      >
        <Stack.Group navigationKey={about}>{screens}</Stack.Group>
      </Stack.Navigator>
    );
  };
}

/** For a screen, or a stack, that draws its own header. */
export const withoutHeader = { headerShown: false };
