import type { ReactNode } from 'react';

import { ChalkIndex, Screen } from '../ui';
import { type RouteChapter, useRouteChapters } from '../ui/navigators';

interface Props {
  chapters: RouteChapter[];
  header?: ReactNode;
}

/** A page of links to other screens, grouped in chapters. */
export const RouteIndex = ({ chapters, header }: Props) => (
  <Screen scroll edges={['left', 'right']}>
    {header}
    <ChalkIndex chapters={useRouteChapters(chapters)} />
  </Screen>
);
