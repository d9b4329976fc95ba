import { type Query, type QueryKey } from '@tanstack/react-query';

import { showAppAlert } from '../alert';
import { getErrorMessage, isInDoubt } from '../http/errors';
import { isAlertOpen } from '../inFront';
import { isTyping } from '../platform/isTyping';
import { queryClient } from '../queryClient';
import { createQueue } from '../queue';
import { shownUserId } from '../session/store';
import { usePlace } from '../usePlace';

/** Over the next form, a mere "saved" would be taken for its outcome, and the next payment wouldn't be sent. */
const TITLES = {
  saved: 'حُفظ ما أرسلته سابقاً',
  failed: 'تعذّر تنفيذ ما أرسلته سابقاً',
  inDoubt: 'لم يتأكّد ما أرسلته سابقاً',
};

const CALM_MS = 300;
const pause = () => new Promise((resolve) => setTimeout(resolve, CALM_MS));

const underWay = new Set<object>();
const turns = createQueue();
let waiting = 0;

const isFree = () => underWay.size === 0 && !isAlertOpen() && !isTyping();

/**
 * The press that ends the typing takes the focus out of the field before it reaches its button. An alert that came
 * between the two would swallow it.
 */
async function untilCalm(isCalm: () => boolean) {
  for (let times = 0; times < 2; times = isCalm() ? times + 1 : 0) await pause();
}

/**
 * Raises an alert that the person hasn't asked for, one after the other: at once if they are free, else when they
 * neither type nor answer a question, and nothing is being sent. Whoever takes over meanwhile isn't told.
 */
export function whenFree(raise: () => void): void {
  const personId = shownUserId();
  const isStillThem = () => shownUserId() === personId;
  const tell = () => isStillThem() && raise();
  const isNow = waiting === 0 && isFree();
  waiting += 1;
  if (isNow) tell();
  void turns
    // An alert counts as open only once it is drawn.
    .run(() => (isNow ? pause() : untilCalm(() => !isStillThem() || isFree()).then(tell)))
    .finally(() => (waiting -= 1));
}

const toldAsNews = new WeakSet<object>();

/** A form's own alert about a write that has failed. Whoever has left the form learns of it by the news instead. */
export function showFailure(title: string, failure: unknown, explain = getErrorMessage): void {
  if (!toldAsNews.has(Object(failure))) showAppAlert(title, explain(failure));
}

/** Most records are known by one of these. */
type Named = { fullName?: string; name?: string; title?: string; description?: string };

function nameIn(input: unknown) {
  const { fullName, name, title, description }: Named = Object(input);
  return fullName ?? name ?? title ?? description;
}

/**
 * How a write has ended is for its form to show. Whoever has left the form meanwhile is told by an alert, which names
 * the screen or window that it was sent from, and what it was about.
 */
export function useNews(about?: string, owner = '') {
  const rememberPlace = usePlace(owner);
  return (input: unknown) => {
    const place = rememberPlace();
    const writerId = shownUserId();
    const subject = [place.title, about || nameIn(input)].filter(Boolean).join(' — ');
    const tell = (title: string, reason = '') => showAppAlert(title, `${subject}\n${reason}`.trim());
    underWay.add(place);

    const press = {
      window: place.window,
      /** Marks the outcome as read. False if it was already, as by a refusal that has named it. */
      settle: () => true,
      /** Returns whether the person has left, who is then told by `raise`. */
      end(raise?: () => void) {
        underWay.delete(place);
        if (shownUserId() !== writerId) return true;
        const isLeft = place.isLeft();
        if (!isLeft) press.settle();
        else if (raise) whenFree(raise);
        return isLeft;
      },
      /** `failure` says what has failed nevertheless. */
      saved(isNews: boolean, failure?: string) {
        const raise = () => {
          if (press.settle() || failure) tell(failure ? TITLES.failed : TITLES.saved, failure);
        };
        return press.end(isNews || failure ? raise : undefined);
      },
      failed(failure: unknown) {
        const isLeft = press.end(() => {
          press.settle();
          tell(isInDoubt(failure) ? TITLES.inDoubt : TITLES.failed, getErrorMessage(failure));
        });
        if (isLeft) toldAsNews.add(Object(failure));
      },
      /**
       * For whoever has stayed. Without the new record on the list, or with an error in its place, they would enter it
       * again. What couldn't be read `before` either says so itself, and may be a report behind another tab.
       */
      tellIfUnreadable(keys: readonly QueryKey[], before: Query[]) {
        const isNews = () => unreadable(keys).some((query) => !before.includes(query));
        // An open alert is the screen's own word on what was saved.
        if (isAlertOpen() || !isNews()) return;
        whenFree(() => {
          if (isNews()) tell(TITLES.saved, 'حُفظ ما أدخلته، لكن تعذّر تحديث بعض ما يُعرض. لا تُدخله مرّة أخرى.');
        });
      },
    };
    return press;
  };
}

/** The queries on screen, of these keys, that couldn't be read. */
export const unreadable = (keys: readonly QueryKey[]) =>
  keys.flatMap((queryKey) =>
    queryClient
      .getQueryCache()
      .findAll({ queryKey, type: 'active', predicate: ({ state }) => state.status === 'error' }),
  );
