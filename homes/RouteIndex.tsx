import type { ReactNode } from 'react';

import { ChalkIndex, Screen } from '../ui';
import { type RouteChapter, useRouteChapters } from '../ui/navigators';

interface Props {
  chapters: RouteChapter[];
  header?: ReactNode;
}

/** A page that leads to the routes around it. */
export const RouteIndex = ({ chapters, header }: Props) => (
  <Screen scroll edges={['left', 'right']}>
    {header}
    <ChalkIndex chapters={useRouteChapters(chapters)} />
  </Screen>
);
