import { type ComponentType, useEffect, useState } from 'react';
import { View } from 'react-native';

import { reloadForMissingScript } from '../../core/platform/missingScript';
import { strings } from '../../core/text/strings';
import { ErrorView, LoadingView } from '../kit';

interface AbsentProps {
  /** Only after loading has failed. */
  onRetry?: () => void;
}

const Absent = ({ onRetry }: AbsentProps) =>
  onRetry ? <ErrorView message={strings.common.networkError} onRetry={onRetry} /> : <LoadingView />;

/** A placeholder for something further down a page, with its height, so that nothing jumps when it has loaded. */
export const roomOf = (height: number) =>
  function Room(props: AbsentProps) {
    return (
      <View style={{ minHeight: height }}>
        <Absent {...props} />
      </View>
    );
  };

/**
 * A lazily loaded component, which browsers fetch as a chunk of its own on the first render or by `preload`. Until then
 * `Stand` is the placeholder.
 */
export function whenNeeded<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
  Stand: ComponentType<AbsentProps> = Absent,
) {
  let arrived: ComponentType<Props> | undefined;
  const fetch = async () => (arrived ??= await load());

  function WhenNeeded(props: Props) {
    const [Component, setComponent] = useState(() => arrived);
    const [failed, setFailed] = useState(false);

    useEffect(() => {
      if (Component || failed) return;
      fetch().then(
        (component) => setComponent(() => component),
        async (failure) => setFailed(!(await reloadForMissingScript(failure).catch(() => false))),
      );
    }, [Component, failed]);

    return Component ? <Component {...props} /> : <Stand onRetry={failed ? () => setFailed(false) : undefined} />;
  }

  /** A failure is ignored, because rendering the component tries again. */
  const preload = () => fetch().catch(() => undefined);
  return Object.assign(WhenNeeded, { preload });
}
