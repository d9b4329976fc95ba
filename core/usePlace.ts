import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useRef, useState } from 'react';

import { type AppAlertButton, showAppAlert } from './alert';
import { isAlertOpen, isStillInFront, whatIsInFront } from './inFront';
import { isTyping } from './platform/isTyping';
import { shownUserId } from './session/store';
import { hasTypedSince } from './unsavedForms';
import { addNews, dropNews, SHORT_MS } from './writes/news';

export type Place = ReturnType<ReturnType<typeof usePlace>>;

/**
 * Returns what to call when something begins. It remembers the screen or window that the person is at, and tells them
 * later how it has ended. With `owner`, which says whose form it is, they have also left it once it shows another's, or
 * isn't there any more.
 */
export function usePlace(owner?: string) {
  const screen = useContext(NavigationContext);
  /** No screen outlives a change of person, but what it does may. */
  const [personId] = useState(shownUserId);
  const shown = useRef<string>(undefined);
  useEffect(() => {
    shown.current = owner;
    return () => void (shown.current = undefined);
  }, [owner]);
  return () => {
    const place = whatIsInFront(screen);
    const [beganAt, wasTyping] = [Date.now(), isTyping()];
    const isLeft = () => shownUserId() !== personId || shown.current !== owner || !isStillInFront(place);
    // A phone leaves the keyboard open under a pressed button.
    const isBusy = () => isAlertOpen() || (isTyping() && (!wasTyping || hasTypedSince(beganAt)));
    /** Who waits for the outcome gets an alert. Who has gone on to something else isn't interrupted, and reads news. */
    const isAwaited = () => !isLeft() && !isBusy();
    /** `tell` is for a mere "done". What `report` says, no list shows: as news it stays until it is closed. */
    const say = (lastsMs?: number) => (title: string, text?: string, buttons?: readonly AppAlertButton[]) => {
      dropNews(({ heldAt }) => !!heldAt && heldAt.screen === place.screen && heldAt.window === place.window);
      if (isAwaited()) return showAppAlert(title, text, buttons);
      addNews({ title, text: [place.title, text].filter(Boolean).join('\n'), readerId: personId, lastsMs });
    };
    return { ...place, personId, isLeft, isAwaited, tell: say(SHORT_MS), report: say() };
  };
}
