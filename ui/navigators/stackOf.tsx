import type { ParamListBase, RouteProp } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { ComponentProps, ComponentType } from 'react';

import { backToFormerTab } from '../../core/navigation';
import { allowHelp, appStackScreenOptions, type HelpEntry, stackScreenLayout } from '../chrome';

const Stack = allowHelp(createNativeStackNavigator<ParamListBase>());

type ScreenProps = ComponentProps<typeof Stack.Screen>;

/** A screen's props; its `navigation` is typed where the screen declares it. */
type Given<Routes extends ParamListBase, Name extends keyof Routes> = {
  route: RouteProp<Routes, Name>;
  navigation: any;
};

export interface StackRoute<
  Routes extends ParamListBase = ParamListBase,
  Name extends keyof Routes = string,
> extends Pick<ScreenProps, 'options'> {
  component: ComponentType | ComponentType<Given<Routes, Name>>;
  /** Text, or a function of the route's params. */
  title?: string | ((params: Routes[Name]) => string);
  help?: HelpEntry;
}

/** Makes a stack of the routes by name; it opens on the first. Indexes list only entries whose route is registered. */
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
  /** A new `about` resets the stack, because its open screens are about the previous one. */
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
