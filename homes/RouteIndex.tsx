import type { ReactNode } from 'react';

import { canOpen, openRoute, useAppNavigation } from '../core/navigation';
import { ChalkIndex, Screen } from '../ui';
import type { IndexEntry } from '../ui/frames';
import { NothingYet } from './NothingYet';

export interface RouteEntry extends Omit<IndexEntry, 'onPress'> {
  /** The name of a route. */
  opens: string;
}

export interface RouteChapter {
  title: string;
  entries: RouteEntry[];
}

interface Props {
  chapters: RouteChapter[];
  header?: ReactNode;
}

/** A page that leads to the routes around it. An entry shows itself as soon as its route is registered. */
export function RouteIndex({ chapters, header }: Props) {
  const navigation = useAppNavigation();
  const shown = chapters.map(({ title, entries }) => ({
    title,
    entries: entries
      .filter(({ opens }) => canOpen(navigation, opens))
      .map(({ opens, ...entry }) => ({ ...entry, onPress: () => openRoute(navigation, opens) })),
  }));
  if (!header && shown.every(({ entries }) => entries.length === 0)) return <NothingYet />;
  return (
    <Screen scroll edges={['left', 'right']}>
      {header}
      <ChalkIndex chapters={shown} />
    </Screen>
  );
}
