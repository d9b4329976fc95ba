/*
 * Shows a full-page window in which a country is searched for and picked. The typed text is the
 * only state kept here: each change renders again, filters the fixed country list and hands the
 * matches to the list. Pressing a row goes through `pick`, which reports the country to the
 * caller. Whether the window is open is the caller's to decide, through `visible`.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { COUNTRIES, type Country } from '../../core/phone';
import { createSearchMatcher } from '../../core/text/search';
import { Text } from '../../core/text/Text';
import { centeredColumn, colors, radius, spacing, typography } from '../../core/theme/tokens';
import { ltr, Press } from '../board';
import { Aurora } from '../frames';
import { TextInput } from '../inputs';
import { LongList } from '../lists';
import { OverlayWindow, useWindowInsets } from '../overlays';
import { CountryFlag } from './CountryFlag';

type Props = {
  visible: boolean;
  /**
   * Gets the whole country, not just its code. A pick doesn't call `onClose`, so a caller that
   * wants the window gone after it sets `visible` to false here too.
   */
  onPick: (country: Country) => void;
  onClose: () => void;
  /** The prefix of the test identifiers of the search and of each country. */
  testID?: string;
};

export function CountryList({ visible, onPick, onClose, testID }: Props) {
  // Kept outside the window, whose content is mounted anew on each opening, so the text isn't
  // reset by that remount.
  const [search, setSearch] = useState('');
  // Read out here, in the page's own context, where plain safe area insets may lack what the page
  // has already made room for. The window covers the whole screen and needs them in full.
  const { top, bottom } = useWindowInsets();

  const pick = (country: Country) => {
    // Without this, the next opening would start with the list still narrowed to the country just
    // picked.
    setSearch('');
    onPick(country);
  };

  // A window in place of the page has no backdrop to tap, so the button at the bottom is the
  // visible way out besides Escape or the back button.
  return (
    <OverlayWindow visible={visible} placement="page" label="اختيار رمز الدولة" onClose={onClose}>
      <Aurora>
        <View style={[styles.panel, { marginTop: top + spacing.sm, marginBottom: bottom + spacing.sm }]}>
          <TextInput
            autoFocus
            returnKeyType="search"
            placeholder="ابحث عن الدولة أو رمز الاتصال"
            accessibilityLabel="ابحث عن الدولة أو رمز الاتصال"
            autoCorrect={false}
            value={search}
            onChangeText={setSearch}
            style={styles.search}
            testID={testID && `${testID}-search`}
          />
          <LongList
            data={matching(search)}
            keyOf={({ iso2 }) => iso2}
            pageful={20}
            inSheet
            style={styles.list}
            renderItem={(country) => (
              <Press onPress={() => pick(country)} style={styles.row} testID={testID && `${testID}-${country.iso2}`}>
                <View style={styles.flag}>
                  <CountryFlag iso2={country.iso2} fallback={country.flag} />
                </View>
                <Text style={styles.name}>{country.nameAr}</Text>
                <Text style={styles.dialCode}>{ltr(country.dialCode)}</Text>
              </Press>
            )}
          />
          <Press onPress={onClose} style={styles.close}>
            <Text style={styles.closeText}>إغلاق</Text>
          </Press>
        </View>
      </Aurora>
    </OverlayWindow>
  );
}

/** The countries whose name, dial code or two letters hold the text. */
function matching(search: string) {
  // Built once for each filtering, then run on every country.
  const isFound = createSearchMatcher(search);
  // Joining the three fields lets a single test cover them all, and the spaces keep the end of one
  // from running straight into the next.
  return COUNTRIES.filter(({ nameAr, dialCode, iso2 }) => isFound(`${nameAr} ${dialCode} ${iso2}`));
}

const styles = StyleSheet.create({
  panel: {
    ...centeredColumn,
    flex: 1,
    paddingTop: spacing.sm,
    paddingHorizontal: spacing.md,
    borderRadius: radius.md,
    backgroundColor: colors.background,
  },
  search: {
    minHeight: 48,
    paddingHorizontal: spacing.md,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.border,
    fontSize: 16,
  },
  list: { flexGrow: 1 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    minHeight: 48,
    borderBottomWidth: 1,
    borderBottomColor: colors.border,
  },
  flag: { width: 28, alignItems: 'center' },
  name: { ...typography.body, flex: 1, color: colors.text },
  dialCode: { ...typography.body, color: colors.textMuted },
  close: { alignItems: 'center', padding: spacing.md },
  closeText: { ...typography.body, fontWeight: '600', color: colors.primary },
});
