import { hasDraft } from '../theme/unsavedForms';

const MISSED_KEY = 'dorvanta_missed_script';

/**
 * After an update of the app the server no longer has the scripts of a page that was open. That page loads anew, unless it
 * did so for this very script already or would lose what somebody is typing.
 */
export async function startsAnewWithout(failure: unknown): Promise<boolean> {
  const { request: script } = failure as { request?: string };
  if (!script || hasDraft() || sessionStorage.getItem(MISSED_KEY) === script) return false;
  const { status } = await fetch(script, { method: 'HEAD', cache: 'no-store' });
  if (status !== 404 || hasDraft()) return false;
  sessionStorage.setItem(MISSED_KEY, script);
  location.reload();
  return true;
}
