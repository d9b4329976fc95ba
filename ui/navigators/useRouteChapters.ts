import { canOpen, openRoute, type PlainRoute, useAppNavigation } from '../../core/navigation';
import type { IndexChapter, IndexEntry } from '../frames';

export interface RouteEntry extends Omit<IndexEntry, 'onPress'> {
  opens: PlainRoute;
}

export interface RouteChapter {
  title: string;
  entries: RouteEntry[];
}

/** The chapters of an index that leads to routes. An entry is left out if its route isn't registered. */
export function useRouteChapters(chapters: RouteChapter[]): IndexChapter[] {
  const navigation = useAppNavigation();
  return chapters.map(({ title, entries }) => ({
    title,
    entries: entries
      .filter(({ opens }) => canOpen(navigation, opens))
      .map(({ opens, ...entry }) => ({ ...entry, onPress: () => openRoute(navigation, opens) })),
  }));
}
