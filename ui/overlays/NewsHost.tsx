import { focusManager } from '@tanstack/react-query';
import { useEffect, useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useAuthStore } from '../../core/session/store';
import { font } from '../../core/text/fonts';
import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { comesInSight, dropNews, hostOpens, type News, newsFor, useNewsStore } from '../../core/writes/news';
import { IconButton, Press } from '../board';

/**
 * Draws the latest news at the top edge. A modal window covers the hosts beneath it, so each window mounts its own as its
 * last child, and only the topmost draws.
 */
export function NewsHost({ isOpen = true }: { isOpen?: boolean }) {
  const [host] = useState({});
  useLayoutEffect(() => (isOpen ? hostOpens(host) : undefined), [isOpen, host]);
  const isTopmost = useNewsStore(({ hosts }) => hosts.at(-1) === host);
  const all = useNewsStore(({ news }) => news);
  // Somebody else may be signing in to add their account.
  const readerId = useAuthStore(({ user, addingAccount }) => (addingAccount ? undefined : user?.id));
  const [latest, ...others] = newsFor(all, readerId);
  if (!isTopmost || !latest) return null;
  return <Strip news={latest} waiting={others.length} />;
}

/** What was pressed before it came into sight was meant for the header beneath. */
const UNTOUCHED_MS = 500;

function Strip({ news, waiting }: { news: News; waiting: number }) {
  const { top } = useSafeAreaInsets();
  const isInFront = useSyncExternalStore(watchFocus, () => focusManager.isFocused());
  // With all its lines it would cover whose form it is that is open.
  const [opened, setOpened] = useState<News>();
  const isOpen = opened === news;
  // Whoever opens it reads on.
  useEffect(() => (isInFront && !isOpen ? comesInSight(news) : undefined), [news, isInFront, isOpen]);
  const [touchable, setTouchable] = useState<News>();
  useEffect(() => {
    const timer = setTimeout(() => setTouchable(news), UNTOUCHED_MS);
    return () => clearTimeout(timer);
  }, [news]);

  const { surface, ink, success, warning } = theme();
  const color = news.lastsMs ? success : warning;
  return (
    <View
      testID="news"
      style={[
        styles.strip,
        { top: top + 4, backgroundColor: surface, borderColor: color },
        touchable !== news && styles.untouchable,
      ]}
    >
      <Press aria-expanded={isOpen} onPress={() => setOpened(isOpen ? undefined : news)} style={styles.texts}>
        <Text style={[styles.title, font(700), { color }]}>{news.title}</Text>
        {!!news.text && (
          <Text style={[styles.text, { color: ink }]} numberOfLines={isOpen ? undefined : 2}>
            {news.text}
          </Text>
        )}
      </Press>
      <IconButton
        icon="x"
        badge={waiting || undefined}
        accessibilityLabel={waiting ? `إغلاق الخبر، وبعده ${waiting}` : 'إغلاق الخبر'}
        onPress={() => dropNews((one) => one === news)}
      />
    </View>
  );
}

const watchFocus = (tell: () => void) => focusManager.subscribe(tell);

const styles = StyleSheet.create({
  // The header's back button stays free.
  strip: {
    position: 'absolute',
    start: 70,
    end: 12,
    minHeight: 60,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingVertical: 4,
    paddingStart: 14,
    paddingEnd: 10,
    borderWidth: 1,
    borderRadius: 16,
    boxShadow: '0 4px 14px rgba(0,0,0,0.35)',
  },
  untouchable: { pointerEvents: 'none' },
  texts: { flex: 1, minWidth: 0 },
  title: { fontSize: 13, lineHeight: 20 },
  text: { fontSize: 12.5, lineHeight: 19 },
});
