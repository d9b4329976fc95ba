import { create } from 'zustand';

import { showAppAlert } from '../alert';
import { getErrorMessage } from '../http/errors';
import { pause } from '../pause';
import { announce } from '../platform/announce';
import type { Place } from '../usePlace';

/** How something has ended, for whoever no longer waits for it. It stands at the edge of the screen. */
export interface News {
  title: string;
  text: string;
  /** Who has sent what it is about: nobody else on this phone sees it. */
  readerId?: string;
  /** A mere "saved" vanishes after this time in sight. All else stays until it is closed. */
  lastsMs?: number;
  /** Whether the lists on screen show what was saved. A mere "saved" stays until they do. */
  isListed?: () => Promise<boolean>;
  /** The failure, or the saved record. */
  outcome?: unknown;
  /** Where the person may see the outcome itself. As long as that isn't known, the news aren't drawn. */
  heldAt?: Place;
  whenGone?: () => void;
  isHeard?: boolean;
}

export const SHORT_MS = 8000;

interface State {
  news: readonly News[];
  /** Where news can be drawn: the page, and each window over it. The last one does. */
  hosts: readonly object[];
}

export const useNewsStore = create<State>(() => ({ news: [], hosts: [] }));
const { getState, setState } = useNewsStore;

/** Two presses that were sent as one end with the same outcome, and are told once. */
export const addNews = (news: News) =>
  setState((state) => ({
    news: [...state.news.filter(({ outcome }) => !outcome || outcome !== news.outcome), news],
  }));

export function dropNews(isGone: (news: News) => boolean): void {
  const { news } = getState();
  setState({ news: news.filter((one) => !isGone(one)) });
  news.filter(isGone).forEach(({ whenGone }) => whenGone?.());
}

/** Returns what to call when the host is covered or closed. */
export function hostOpens(host: object) {
  setState(({ hosts }) => ({ hosts: [...hosts, host] }));
  return () => setState(({ hosts }) => ({ hosts: hosts.filter((other) => other !== host) }));
}

/** One person's news, the newest first, but no failure behind a mere "saved". */
export const newsFor = (news: readonly News[], readerId?: string) =>
  news
    .filter((one) => one.readerId === readerId && !one.heldAt)
    .reverse()
    .sort((one, other) => Number(!!one.lastsMs) - Number(!!other.lastsMs));

/** Returns what to call when the news are out of sight, where their time stands still. */
export function comesInSight(news: News) {
  if (!news.isHeard) announce(`${news.title}. ${news.text}`);
  news.isHeard = true;
  // Whoever saves one record after the other has read of those before.
  const [, ...others] = newsFor(getState().news, news.readerId);
  others
    .filter(({ lastsMs }) => lastsMs! <= SHORT_MS - READING_MS)
    .forEach(async (other) => (await other.isListed?.()) !== false && dropNews((one) => one === other));
  if (!news.lastsMs) return;
  const since = Date.now();
  let isInSight = true;
  const end = async () => {
    while (isInSight && (await news.isListed?.()) === false) await pause(SHORT_MS);
    if (isInSight) dropNews((one) => one === news);
  };
  const timer = setTimeout(end, news.lastsMs);
  return () => {
    isInSight = false;
    clearTimeout(timer);
    news.lastsMs = Math.max(1, news.lastsMs! - (Date.now() - since));
  };
}

/** Whoever goes on sooner hasn't read what was shown. */
export const READING_MS = 1000;

/**
 * Whoever has seen an outcome where they are knows of it, and everybody else reads the news. Both settle it. A form that
 * closes by itself leads back to a list, which may or may not show the record.
 */
export async function follow(news: News, place: Place) {
  if (place.isLeft()) return addNews(news);
  const held = { ...news, heldAt: place };
  addNews(held);
  await pause(READING_MS);
  const isListed = await news.isListed?.();
  if (place.isLeft() && !isListed) draw(held);
  else dropNews((one) => one === held);
}

const draw = (held: News) =>
  setState(({ news }) => ({ news: news.map((one) => (one === held ? { ...one, heldAt: undefined } : one)) }));

/** For what the person has read, sends again, or learns from something else. */
export const takeBack = (outcome: unknown) => dropNews((news) => !!outcome && news.outcome === outcome);

/** A form's own alert about a write that has failed. */
export function showFailure(title: string, failure: unknown, explain = getErrorMessage): void {
  const news = getState().news.find(({ outcome }) => outcome === failure);
  if (news && !news.heldAt?.isAwaited()) return draw(news);
  takeBack(failure);
  showAppAlert(title, explain(failure));
}
