import { hasUnsavedForm } from '../unsavedForms';

const MISSED_KEY = 'dorvanta_missed_script';

/**
 * After a deployment, the server no longer has the scripts that an open page loads on demand. The page then reloads,
 * unless it has already done so for this script or would lose unsaved input.
 */
export async function reloadForMissingScript(failure: unknown): Promise<boolean> {
  const { request: script } = failure as { request?: string };
  if (!script || hasUnsavedForm() || sessionStorage.getItem(MISSED_KEY) === script) return false;
  const { status } = await fetch(script, { method: 'HEAD', cache: 'no-store' });
  if (status !== 404 || hasUnsavedForm()) return false;
  sessionStorage.setItem(MISSED_KEY, script);
  location.reload();
  return true;
}
