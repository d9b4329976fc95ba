import type { NativeStackHeaderProps } from '@react-navigation/native-stack';
import { memo } from 'react';

import { useSteadyCallback } from '../../core/useSteadyCallback';
import { theme } from '../../core/theme/engine';
import { readHelp } from './help';
import { LightHeader } from './LightHeader';

/** The header of every stack: its screens say what stands in it by their options. */
export function GradientHeader(props: NativeStackHeaderProps) {
  const { navigation, route } = props;
  // Its own stack alone counts: `back` is also there when a stack further out could go back.
  return <StackHeader {...props} canGoBack={navigation.getState().routes[0]?.key !== route.key} />;
}

/** For the first screen of a stack that is itself a screen of another one: its arrow leaves the inner stack. */
export function GradientHeaderForcedBack(props: NativeStackHeaderProps) {
  return <StackHeader {...props} canGoBack />;
}

/** Opening a screen draws the headers of all those beneath anew. Only one without an arrow shows the date, which passes. */
const LastingHeader = memo(LightHeader);

function StackHeader({ navigation, route, options, canGoBack }: NativeStackHeaderProps & { canGoBack: boolean }) {
  const goBack = useSteadyCallback(() => navigation.goBack());
  const Header = canGoBack ? LastingHeader : LightHeader;
  return (
    <Header
      title={options.title ?? route.name}
      onBack={canGoBack ? goBack : undefined}
      right={options.headerRight?.({ canGoBack, tintColor: theme().ink })}
      info={readHelp(options)}
    />
  );
}
