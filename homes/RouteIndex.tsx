import type { ReactNode } from 'react';

import { ChalkIndex, Screen } from '../ui';
import { type RouteChapter, useRouteChapters } from '../ui/navigators';
import { NothingYet } from './NothingYet';

interface Props {
  chapters: RouteChapter[];
  header?: ReactNode;
}

/** A page that leads to the routes around it. */
export function RouteIndex({ chapters, header }: Props) {
  const shown = useRouteChapters(chapters);
  if (!header && shown.every(({ entries }) => entries.length === 0)) return <NothingYet />;
  return (
    <Screen scroll edges={['left', 'right']}>
      {header}
      <ChalkIndex chapters={shown} />
    </Screen>
  );
}
