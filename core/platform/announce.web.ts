/** Whoever then reads on from the page's end, as into the next form, doesn't come upon it again. */
const LASTING_MS = 5000;

let status: HTMLElement | undefined;
let removal: ReturnType<typeof setTimeout>;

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
  clearTimeout(removal);
  status.textContent = '';
  // Screen readers announce the changes of a live region, not the text that it starts with.
  setTimeout(() => (status!.textContent = text), 100);
  removal = setTimeout(() => (status!.textContent = ''), LASTING_MS);
}
