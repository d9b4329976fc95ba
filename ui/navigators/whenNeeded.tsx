import { type ComponentType, useEffect, useState } from 'react';
import { View } from 'react-native';

import { startsAnewWithout } from '../../core/platform/missingScript';
import { strings } from '../../core/text/strings';
import { ErrorView, LoadingView } from '../kit';

interface AbsentProps {
  /** Only after loading has failed. */
  onRetry?: () => void;
}

const Absent = ({ onRetry }: AbsentProps) =>
  onRetry ? <ErrorView message={strings.common.networkError} onRetry={onRetry} /> : <LoadingView />;

/** Keeps the room of what comes a little later further down a page, so that nothing jumps. */
export const roomOf = (height: number) =>
  function Room(props: AbsentProps) {
    return (
      <View style={{ minHeight: height }}>
        <Absent {...props} />
      </View>
    );
  };

/**
 * A component that comes to a browser as a script of its own, when it is first drawn or a little before; until then
 * `Stand` is in its place.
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
        async (failure) => setFailed(!(await startsAnewWithout(failure).catch(() => false))),
      );
    }, [Component, failed]);

    return Component ? <Component {...props} /> : <Stand onRetry={failed ? () => setFailed(false) : undefined} />;
  }

  /** Without a connection it is tried again when it is drawn. */
  const preload = () => fetch().catch(() => undefined);
  return Object.assign(WhenNeeded, { preload });
}
