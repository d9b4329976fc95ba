import type { NativeStackHeaderProps } from '@react-navigation/native-stack';
import { memo } from 'react';

import { useStableCallback } from '../../core/useStableCallback';
import { theme } from '../../core/theme/engine';
import { readHelp } from './help';
import { LightHeader } from './LightHeader';

/** The header of every stack, filled from the screen's options. */
export function GradientHeader(props: NativeStackHeaderProps) {
  const { navigation, route } = props;
  // The `back` prop won't do: it is also set when only an outer stack can go back.
  return <StackHeader {...props} canGoBack={navigation.getState().routes[0]?.key !== route.key} />;
}

/** For the first screen of a nested stack: its back arrow leaves that stack. */
export function GradientHeaderForcedBack(props: NativeStackHeaderProps) {
  return <StackHeader {...props} canGoBack />;
}

/** Memoized, because opening a screen re-renders the headers of all screens beneath it. */
const LastingHeader = memo(LightHeader);

function StackHeader({ navigation, route, options, canGoBack }: NativeStackHeaderProps & { canGoBack: boolean }) {
  const goBack = useStableCallback(() => navigation.goBack());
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
