import type { ParamListBase } from '@react-navigation/native';
import { createStack } from '../ui/navigators';
import type { ComponentProps, ComponentType } from 'react';

import { allowHelp, appStackScreenOptions, stackScreenLayout } from '../ui/chrome';

const Stack = allowHelp(createStack<ParamListBase>());

export interface StackRoute extends Pick<ComponentProps<typeof Stack.Screen>, 'options' | 'listeners'> {
  component: ComponentType;
}

/** Makes a stack of the routes by name; it opens on the first. Each index shows the entries whose routes stand here. */
export function stackOf(routes: Record<string, StackRoute>) {
  return function AppStack() {
    return (
      <Stack.Navigator screenOptions={appStackScreenOptions} screenLayout={stackScreenLayout}>
        {Object.entries(routes).map(([name, route]) => (
          <Stack.Screen key={name} name={name} {...route} />
        ))}
      </Stack.Navigator>
    );
  };
}

/** For a screen, or a stack, that draws its own header. */
export const withoutHeader = { headerShown: false };
