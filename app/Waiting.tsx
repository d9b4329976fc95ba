import { strings } from '../core/text/strings';
import { ErrorView } from '../ui/kit';
import { Aurora } from '../ui/frames';
import { SplashScreen } from './SplashScreen';

/** Stands where a whole part of the app is still on its way to the browser. */
export function Waiting({ onRetry }: { onRetry?: () => void }) {
  if (!onRetry) return <SplashScreen />;
  return (
    <Aurora>
      <ErrorView message={strings.common.networkError} onRetry={onRetry} />
    </Aurora>
  );
}
