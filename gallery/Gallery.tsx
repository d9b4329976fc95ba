/*
 * Draws one gallery page, picked by the URL, below links for the page, the look and the brand. The
 * query string is read once, as the module loads, and the theme is applied right then, before
 * anything renders. A link writes a new query string, which reloads the document and runs the
 * module again, so no React state is needed.
 */
import { lazy, Suspense } from 'react';
import { View } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';

import { Text } from '../core/text/Text';
import { useTypeface } from '../core/text/useTypeface';
import { applyTheme, paletteFromBrand, theme } from '../core/theme/engine';
import { Press } from '../ui/board';
import { Aurora } from '../ui/frames';
import { AppAlertHost, EraserHost } from '../ui/overlays';
import { pages } from './pages';

/** The whole state is in the URL, so that a link opens any page of the gallery as it was. */
const query = new URLSearchParams(window.location.search);
/**
 * `?page=chalk&look=light` gives page `chalk`, look `light` and an empty brand.
 */
const shown = { page: query.get('page') ?? '', look: query.get('look') ?? 'dark', brand: query.get('brand') ?? '' };

applyTheme({ mode: shown.look === 'light' ? 'light' : 'dark', palette: paletteFromBrand(shown.brand) });

/**
 * A name that isn't in `pages` leaves `Page` undefined, and only the links are drawn. `lazy` is
 * called outside the component, because a new lazy type on each render would remount the page.
 */
const loadPage = pages[shown.page];
const Page = loadPage && lazy(loadPage);

export function Gallery() {
  if (!useTypeface()) return null;

  return (
    <SafeAreaProvider>
      <View {...{ dir: 'rtl', lang: 'ar' }} style={{ flexGrow: 1 }}>
        <Aurora style={{ padding: 16, gap: 24 }}>
          <View role="navigation" style={{ gap: 4 }}>
            <Choices name="page" values={Object.keys(pages)} />
            <Choices name="look" values={['dark', 'light']} />
            <Choices name="brand" values={['', '7a1f3d', '1d4ed8']} />
          </View>
          <View role="main" style={{ gap: 24 }}>
            <Suspense fallback={null}>{Page && <Page />}</Suspense>
          </View>
        </Aurora>
        <AppAlertHost />
        <EraserHost />
      </View>
    </SafeAreaProvider>
  );
}

/**
 * Spreading `shown` keeps the other two parameters: choosing `light` on the page `board` leads to
 * `page=board&look=light&brand=`.
 */
function Choices({ name, values }: { name: keyof typeof shown; values: string[] }) {
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', columnGap: 16, rowGap: 4 }}>
      {values.map((value) => (
        <Press
          key={value}
          role="link"
          aria-current={value === shown[name]}
          onPress={() => (window.location.search = new URLSearchParams({ ...shown, [name]: value }).toString())}
        >
          <Text style={{ color: value === shown[name] ? theme().ink : theme().primaryText, fontSize: 13 }}>
            {value || 'no brand'}
          </Text>
        </Press>
      ))}
    </View>
  );
}
