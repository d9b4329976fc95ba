let status: HTMLElement | undefined;

/** Tells people with a screen reader what a press has done, where no text on the screen says so. */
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
  // Screen readers announce the changes of a live region, not the text that it starts with.
  setTimeout(() => (status!.textContent = text), 100);
}
