/**
 * Lets the browser's back button close the window in front, as on a phone, instead of leaving the page beneath with what
 * was typed there. To come first, this has to be called before the navigator is drawn.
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
