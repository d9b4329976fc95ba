import { useCallback, useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { ChalkSwitch } from './ChalkSwitch';
import { hiddenView } from './hiddenView';
import { SwitchSlot } from './switchSlot';

export interface BoardView {
  value: string;
  label: string;
  render: () => ReactNode;
}

interface Props {
  views: readonly [BoardView, ...BoardView[]];
  /** Each new object switches to its view once; a screen passes its route's params. */
  request?: { view?: string };
  initial?: string;
  /** "hero" puts the switch into the header inside each view. */
  placement?: 'top' | 'hero';
  testID?: string;
}

/** Whole views with a switch between them. Once opened, a view stays mounted and keeps its state. */
export function SwitchBoard({ views, request, initial, placement = 'top', testID }: Props) {
  const [chosen, choose] = useState(request?.view ?? initial);
  const [answered, setAnswered] = useState(request);
  if (request !== answered) {
    setAnswered(request);
    if (request?.view) choose(request.view);
  }

  const shown = (views.find(({ value }) => value === chosen) ?? views[0]).value;
  const [opened, setOpened] = useState([shown]);
  if (!opened.includes(shown)) setOpened([...opened, shown]);

  const hasSwitch = views.length > 1;
  const lends = placement === 'hero';
  const switchFor = (view: string) =>
    hasSwitch && (
      // Each hidden view holds a copy of the switch, and only the visible one may have the test ID.
      <ChalkSwitch options={views} value={shown} onChange={choose} testID={view === shown ? testID : undefined} />
    );

  return (
    <View style={styles.fill}>
      {!lends && hasSwitch && <View style={styles.band}>{switchFor(shown)}</View>}
      <View style={styles.fill}>
        {views
          .filter(({ value }) => opened.includes(value))
          .map(({ value, render }) => (
            <BoardPage key={value} hidden={value !== shown} lentSwitch={lends && switchFor(value)}>
              {render()}
            </BoardPage>
          ))}
      </View>
    </View>
  );
}

interface PageProps {
  hidden: boolean;
  lentSwitch: ReactNode;
  children: ReactNode;
}

/** One view of the board. Its switch is shown above it, unless a header inside the view shows it. */
function BoardPage({ hidden, lentSwitch, children }: PageProps) {
  const [takers, setTakers] = useState(0);
  const countTaker = useCallback((change: number) => setTakers((count) => count + change), []);
  const { top } = useSafeAreaInsets();
  return (
    <View style={hidden ? hiddenView : styles.fill} aria-hidden={hidden}>
      {lentSwitch && takers === 0 && <View style={[styles.band, { paddingTop: top + 10 }]}>{lentSwitch}</View>}
      <SwitchSlot value={lentSwitch ? { control: lentSwitch, countTaker } : null}>{children}</SwitchSlot>
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  band: { paddingHorizontal: 16, paddingBottom: 8 },
});
