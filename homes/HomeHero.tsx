import type { ComponentProps } from 'react';

import { canOpen, useAppNavigation } from '../core/navigation';
import { HeaderAccountActions, ScreenHero } from '../ui';
import { NotificationBellAction } from '../ui/chrome';

type Props = Pick<ComponentProps<typeof ScreenHero>, 'title' | 'subtitle' | 'info'>;

/** The header of a home tab, with buttons for the notifications and the account. */
export function HomeHero(props: Props) {
  const navigation = useAppNavigation();
  const actions = (
    <>
      {canOpen(navigation, 'Notifications') && <NotificationBellAction />}
      {canOpen(navigation, 'AccountProfile') && <HeaderAccountActions />}
    </>
  );
  return <ScreenHero {...props} action={actions} />;
}
