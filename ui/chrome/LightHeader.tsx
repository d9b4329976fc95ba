/*
 * Draws the pill at the top of a screen: a back button or the logo, the title with a line under
 * it, and the buttons. Whether `onBack` is given separates an inner screen from a first one and
 * decides most of what is shown; the signed-in user decides the rest. The pill has a fixed height,
 * so text may grow only up to `BAR_FONT_SCALE`, and narrow phones get smaller type and no logo.
 */
import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { dateOf, formatDayMonth } from '../../core/dates';
import { useAuthStore } from '../../core/session/store';
import { font, TEXT_SCALE } from '../../core/text/fonts';
import { Text } from '../../core/text/Text';
import { useFontScale } from '../../core/text/useFontScale';
import { theme, themeMode } from '../../core/theme/engine';
import { useThemeModeStore } from '../../core/theme/lookStore';
import { useIsNarrow } from '../../core/useIsNarrow';
import { useToday } from '../../core/useToday';
import { IconButton } from '../board';
import { ChalkFrame, useLayoutSize } from '../chalk';
import type { HelpEntry } from './help';
import { InfoAction } from './InfoAction';
import { LogoBubble } from './LogoBubble';
import { HeaderBell } from './NotificationBell';
import { BAR_FONT_SCALE, HEADER_BOTTOM_GAP, HEADER_PILL_HEIGHT, HEADER_TOP_GAP } from './space';
import { todayLong } from './todayLong';
import { useInstituteIdentity } from './useInstituteIdentity';

interface Props {
  title?: string;
  /** Without one a first screen shows who is signed in and the date; an empty one leaves the line out. */
  subtitle?: string;
  /**
   * Does more than add the button: it also removes the logo, the line with the user and the date,
   * the theme toggle and, unless `bell` is set, the bell.
   */
  onBack?: () => void;
  /** The screen's own actions. */
  right?: ReactNode;
  showLogo?: boolean;
  info?: HelpEntry;
  bell?: boolean;
  /** False where the header stands in the flow of its screen. */
  floating?: boolean;
}

export function LightHeader(props: Props) {
  // The default of `bell` reads `onBack`, which therefore has to come before it in this list.
  const { title, subtitle, onBack, right, showLogo = true, info, bell = !onBack, floating = true } = props;
  const { top } = useSafeAreaInsets();
  // `measured` goes on the pill and reports its size. The chalk frame is drawn to exact measures,
  // so it waits until there is a size.
  const [size, measured] = useLayoutSize();
  const user = useAuthStore((state) => state.user);
  const { glassStrong, ink, ink2 } = theme();
  // On narrow phones the title needs the logo's room.
  const isTight = useIsNarrow();
  const today = useToday();
  // Beside a phone's buttons there is no room for the weekday and the year.
  const { width } = useWindowDimensions();
  // A window 479 wide gets the day and month, one 480 wide the long form.
  const date = width < 480 ? formatDayMonth(today) : todayLong(dateOf(today));
  const fontScale = useFontScale(BAR_FONT_SCALE);
  // `??` lets an empty subtitle through, which leaves the line out; only a missing one is replaced
  // by the user and the date. Signed out or on an inner screen, the replacement is empty too. A
  // tight header then gives the title two lines instead of one.
  const line = subtitle ?? (user && !onBack ? `${user.fullName} · ${date}` : '');

  return (
    <View style={[styles.band, { paddingTop: top + HEADER_TOP_GAP, paddingBottom: floating ? 0 : HEADER_BOTTOM_GAP }]}>
      <View style={[styles.pill, isTight && styles.tight, { backgroundColor: glassStrong }]} {...measured}>
        {size && <ChalkFrame w={size.w} h={size.h} color={ink} radius={16} opacity={0.5} />}
        {onBack ? (
          <IconButton icon="chevR" size={40} accessibilityLabel="رجوع" testID="header-back-button" onPress={onBack} />
        ) : (
          showLogo && !isTight && <InstituteLogo />
        )}
        <View style={styles.titles}>
          <Text
            role="heading"
            aria-level={1}
            style={[styles.title, isTight && styles.smallTitle, font(600, 'display'), { color: ink }]}
            numberOfLines={isTight && line === '' ? 2 : 1}
            maxFontSizeMultiplier={BAR_FONT_SCALE}
          >
            {title}
          </Text>
          {line !== '' && (
            <View style={[styles.subtitle, { height: SUBTITLE_HEIGHT * fontScale }]}>
              <Text style={[styles.subtitleText, { color: ink2 }]} maxFontSizeMultiplier={BAR_FONT_SCALE}>
                {breakingBetweenParts(line)}
              </Text>
            </View>
          )}
        </View>
        {right}
        {user && !onBack && <HeaderThemeToggle />}
        {info && <InfoAction {...info} />}
        {user && bell && <HeaderBell />}
      </View>
    </View>
  );
}

/** Wraps only between parts. The second line is clipped, so a date that doesn't fit disappears instead of being cut. */
const breakingBetweenParts = (line: string) => {
  // The first part keeps its plain spaces, so a long name may still wrap. In "Name · 12 May" the
  // space before the dot stays plain, while those after the dot and inside "12 May" become
  // no-break ones, so the dot moves down together with the date.
  const [first, ...others] = line.split(' · ');
  return [first, ...others.map((part) => part.replaceAll(' ', NO_BREAK_SPACE))].join(` ·${NO_BREAK_SPACE}`);
};

const NO_BREAK_SPACE = '\u00a0';
/**
 * The 20 is the line height of `subtitleText`, and the two must change together: the box has room
 * for one line and hides the next. The header multiplies it by the font scale, so that enlarged
 * text isn't cut.
 */
const SUBTITLE_HEIGHT = 20 * TEXT_SCALE;

/**
 * A component of its own, so that the institute's identity is read only where the logo is shown.
 */
function InstituteLogo() {
  const { name, logoUrl } = useInstituteIdentity();
  return <LogoBubble uri={logoUrl} name={name} size={40} />;
}

/**
 * Icon and label name the look that a press leads to, not the present one: in the dark look it
 * shows the sun.
 */
function HeaderThemeToggle() {
  const setPreference = useThemeModeStore((state) => state.setPreference);
  const dark = themeMode() === 'dark';
  return (
    <IconButton
      icon={dark ? 'sun' : 'moon'}
      accessibilityLabel={dark ? 'التبديل إلى لوح الأقلام' : 'التبديل إلى الدورفانتا'}
      testID="header-theme-toggle"
      onPress={() => setPreference(dark ? 'light' : 'dark')}
    />
  );
}

/**
 * With `box-none` the band takes no touches itself, so those beside the pill reach what lies
 * beneath.
 */
const styles = StyleSheet.create({
  band: { paddingHorizontal: 12, pointerEvents: 'box-none' },
  pill: {
    height: HEADER_PILL_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 10,
    borderRadius: 16,
  },
  tight: { gap: 6 },
  titles: { flex: 1, minWidth: 0 },
  title: { fontSize: 19, lineHeight: 28 },
  smallTitle: { fontSize: 16, lineHeight: 23 },
  subtitle: { marginTop: -1, overflow: 'hidden' },
  subtitleText: { fontSize: 11.5, lineHeight: 20 },
});
