import { type Query, type QueryKey } from '@tanstack/react-query';

import { showAppAlert } from '../alert';
import { getErrorMessage, isInDoubt } from '../http/errors';
import { isAlertOpen } from '../inFront';
import { queryClient } from '../queryClient';
import { shownUserId } from '../session/store';
import { usePlace } from '../usePlace';
import { toldTexts, toldAsNews, underWay, whenFree } from './news';

/** Over the next form, a mere "saved" would be taken for its outcome, and the next payment wouldn't be sent. */
const TITLES = {
  saved: 'حُفظ ما أرسلته سابقاً',
  failed: 'تعذّر تنفيذ ما أرسلته سابقاً',
  inDoubt: 'لم يتأكّد ما أرسلته سابقاً',
};

/** Most records are known by one of these. */
type Named = { fullName?: string; name?: string; title?: string; description?: string };

function nameIn(input: unknown) {
  const { fullName, name, title, description }: Named = { ...Object(input), ...Object(input).body };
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
        if (isLeft && raise) whenFree(raise);
        else press.settle();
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
        const reason = getErrorMessage(failure);
        const isLeft = press.end(() => {
          // A later press may have found out meanwhile.
          const isNews = press.settle() || !isInDoubt(failure);
          if (!isNews || toldTexts.has(subject + reason)) return;
          toldTexts.add(subject + reason);
          tell(isInDoubt(failure) ? TITLES.inDoubt : TITLES.failed, reason);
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
