import { onlineManager } from '@tanstack/react-query';
import { type ComponentType, useEffect, useState } from 'react';
import { View } from 'react-native';

import { reloadForMissingScript } from '../../core/platform/missingScript';
import { strings } from '../../core/text/strings';
import { ErrorView, LoadingView } from '../kit';

interface FallbackProps {
  /** Only after loading has failed. */
  onRetry?: () => void;
}

const DefaultFallback = ({ onRetry }: FallbackProps) =>
  onRetry ? <ErrorView message={strings.common.networkError} onRetry={onRetry} /> : <LoadingView />;

/** A placeholder for something further down a page, with its height, so that nothing jumps when it has loaded. */
export const placeholderOfHeight = (height: number) =>
  function Placeholder(props: FallbackProps) {
    return (
      <View style={{ minHeight: height }}>
        <DefaultFallback {...props} />
      </View>
    );
  };

/**
 * A lazily loaded component, which browsers fetch as a chunk of its own on the first render or by `preload`. Until then
 * `Fallback` is the placeholder. Unlike `React.lazy`, which keeps a failed download for good, it can try again.
 */
export function lazyComponent<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  Fallback: ComponentType<FallbackProps> = DefaultFallback,
) {
  let loaded: ComponentType<Props> | undefined;
  const fetch = async () => (loaded ??= await load());

  function LazyComponent(props: Props) {
    const [Component, setComponent] = useState(() => loaded);
    const [failed, setFailed] = useState(false);

    useEffect(() => {
      // Like queries, it tries again when the connection is back.
      if (failed) return onlineManager.subscribe((isOnline) => isOnline && setFailed(false));
      if (Component) return;
      fetch().then(
        (component) => setComponent(() => component),
        async (failure) => setFailed(!(await reloadForMissingScript(failure).catch(() => false))),
      );
    }, [Component, failed]);

    return Component ? <Component {...props} /> : <Fallback onRetry={failed ? () => setFailed(false) : undefined} />;
  }

  /** A failure is ignored, because rendering the component tries again. */
  const preload = () => fetch().catch(() => undefined);
  return Object.assign(LazyComponent, { preload });
}
