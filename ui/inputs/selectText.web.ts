export const platformSelects = false;

/**
 * Selects what the field holds. The platform would do it a moment later: on a busy phone the first digit is there by
 * then, and the second would take its place, so that a 14 became a 4.
 */
export function selectText({ target }: { target: unknown }): void {
  const field = target as HTMLInputElement;
  field.select();
  // A finger that lifts puts the cursor where it was.
  const again = setTimeout(() => document.activeElement === field && field.select());
  field.addEventListener('input', () => clearTimeout(again), { once: true });
}
