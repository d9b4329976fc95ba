import { showAppAlert } from '../alert';
import { getErrorMessage } from '../http/errors';
import { isAlertOpen } from '../inFront';
import { isTyping } from '../platform/isTyping';
import { createQueue } from '../queue';
import { shownUserId } from '../session/store';

const CALM_MS = 300;
const pause = () => new Promise((resolve) => setTimeout(resolve, CALM_MS));

/** What is being sent, one object for each press. */
export const underWay = new Set<object>();
const turns = createQueue();
let waiting = 0;
/** What was said of failures since nothing waited: several switches that fail together say the same. */
export const toldTexts = new Set<string>();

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
    .finally(() => {
      waiting -= 1;
      if (waiting === 0) toldTexts.clear();
    });
}

/** The failures that whoever has left the form is told of by the news. */
export const toldAsNews = new WeakSet<object>();

/** A form's own alert about a write that has failed, for those who are still there. */
export function showFailure(title: string, failure: unknown, explain = getErrorMessage): void {
  if (toldAsNews.has(Object(failure))) return;
  const tell = () => showAppAlert(title, explain(failure));
  // In place of a question, it would take the answer away.
  if (isAlertOpen()) whenFree(tell);
  else tell();
}
