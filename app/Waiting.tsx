import { strings } from '../core/text/strings';
import { ErrorView } from '../ui/kit';
import { Aurora } from '../ui/frames';
import { SplashScreen } from './SplashScreen';

/** Shown while a part of the app is being loaded. */
export function Waiting({ onRetry }: { onRetry?: () => void }) {
  if (!onRetry) return <SplashScreen />;
  return (
    <Aurora>
      <ErrorView message={strings.common.networkError} onRetry={onRetry} />
    </Aurora>
  );
}
