import { create } from 'zustand';

import { showAppAlert } from '../alert';
import { getErrorMessage } from '../http/errors';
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
  outcome?: unknown;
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

export const addNews = (news: News) => setState((state) => ({ news: [...state.news, news] }));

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
    .filter((one) => one.readerId === readerId)
    .reverse()
    .sort((one, other) => Number(!!one.lastsMs) - Number(!!other.lastsMs));

/** Returns what to call when the news are out of sight, where their time stands still. */
export function comesInSight(news: News) {
  if (!news.isHeard) announce(`${news.title}. ${news.text}`);
  news.isHeard = true;
  if (!news.lastsMs) return;
  const since = Date.now();
  const timer = setTimeout(() => dropNews((one) => one === news), news.lastsMs);
  return () => {
    clearTimeout(timer);
    news.lastsMs = Math.max(1, news.lastsMs! - (Date.now() - since));
  };
}

/** Where each failed write was sent from, and what to tell whoever doesn't wait for it. */
const sentFrom = new WeakMap<object, { place: Place; news: News }>();

/** The failures and saved records that the person knows of, from a form or the news. */
const known = new WeakSet<object>();

/** False if the person was told of the outcome before. */
function isUntold(outcome: unknown) {
  const wasKnown = known.has(Object(outcome));
  known.add(Object(outcome));
  return !wasKnown;
}

/** Tells of an outcome that no form has shown for long enough to be read. False if the person knows of it. */
export function addOutcome(outcome: unknown, news: News): boolean {
  const isNew = isUntold(outcome);
  if (isNew) addNews({ ...news, outcome });
  return isNew;
}

/** Whoever goes back sooner hasn't read what the form showed. */
export const READING_MS = 1000;

/** For a failure that its form shows, unless the person has left that. */
export function followFailure(failure: unknown, place: Place, news: News): void {
  sentFrom.set(Object(failure), { place, news });
  const tell = () => place.isLeft() && addOutcome(failure, news);
  tell();
  setTimeout(tell, READING_MS);
}

/** For a receipt that the person closes: they have read it, however soon that is. */
export const markRead = (outcome: object) => void known.add(outcome);

/** For a form that sends again what has failed, and for what turns out to be saved after all. */
export function takeBack(failure: unknown): void {
  if (!failure) return;
  markRead(Object(failure));
  dropNews((news) => news.outcome === failure);
}

/** A form's own alert about a write that has failed. */
export function showFailure(title: string, failure: unknown, explain = getErrorMessage): void {
  const sent = sentFrom.get(Object(failure));
  if (sent && !sent.place.isAwaited()) addOutcome(failure, sent.news);
  else if (!sent || isUntold(failure)) showAppAlert(title, explain(failure));
}
