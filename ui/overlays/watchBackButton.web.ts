/**
 * Lets the browser's back button close the topmost window, as on a phone, instead of leaving the page beneath and
 * losing what was typed there. Call it before the navigator mounts, so that this `popstate` listener runs first.
 */
export function watchBackButton(): void {
  const move = history.go.bind(history);
  let navigatorsMoves = 0;
  let isReturning = false;

  history.go = (steps) => {
    navigatorsMoves += 1;
    move(steps);
  };
  addEventListener('popstate', (event) => {
    if (isReturning) {
      isReturning = false;
    } else if (navigatorsMoves > 0) {
      navigatorsMoves -= 1;
      return;
    } else if (document.querySelector('[aria-modal=true]')) {
      isReturning = true;
      move(1);
      document.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape' }));
    } else {
      return;
    }
    event.stopImmediatePropagation();
  });
}
