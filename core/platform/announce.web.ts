let status: HTMLElement | undefined;

/** Tells whoever listens to the screen what has come of a press, where nothing on the screen says so. */
export function announce(text: string) {
  if (!status) {
    status = document.createElement('div');
    status.role = 'status';
    Object.assign(status.style, {
      position: 'fixed',
      width: '1px',
      height: '1px',
      overflow: 'hidden',
      clipPath: 'inset(50%)',
    });
    document.body.append(status);
  }
  status.textContent = '';
  // Screen readers take note of a change, not of a text that is there from the start.
  setTimeout(() => (status!.textContent = text), 100);
}
