import { lazy, Suspense } from 'react';
import { Text, View } from 'react-native';

import { pages } from './pages';

const query = new URLSearchParams(window.location.search);
const loadPage = pages[query.get('page') ?? ''];
const Page = loadPage && lazy(loadPage);

export function Gallery() {
  return (
    <View style={{ flex: 1, padding: 16 }}>
      {Page ? (
        <Suspense fallback={null}>
          <Page />
        </Suspense>
      ) : (
        Object.keys(pages).map((name) => <Text key={name}>{name}</Text>)
      )}
    </View>
  );
}
