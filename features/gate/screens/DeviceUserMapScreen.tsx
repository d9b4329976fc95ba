/*
 * Lists the links of one device, loading them in pages and filtering the loaded ones on the phone.
 * The pages are flattened into one array, narrowed by findLinks and drawn by a long list, whose
 * header holds the search, the filter and the bulk actions. Bulk actions share the same paged
 * query, so while one is busy the row presses, the list's refresh, the loading of more pages at
 * its end and the button for a new link are all switched off.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useCallback, useDeferredValue, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { recordsOf } from '../../../core/http/endlessPages';
import { openRoute, useAppNavigation } from '../../../core/navigation';
import { useStableCallback } from '../../../core/useStableCallback';
import { BottomBar, Button, EmptyState, FilterTray, Screen, Text, theme } from '../../../ui';
import { ChoiceChips } from '../../../ui/formkit';
import { LongList, NotRefreshed } from '../../../ui/lists';
import { findLinks, LINK_FILTERS, type LinkFilter } from '../linkFilters';
import { BulkActionsBar } from '../parts/links/BulkActionsBar';
import { useBulkLinks } from '../parts/links/useBulkLinks';
import { useLinkActions } from '../parts/links/useLinkActions';
import { MappingRow } from '../parts/MappingRow';
import { useDeviceUserMapPages } from '../queries';
import type { DeviceUserMapping } from '../records';
import type { GateAdminRoutes } from '../routes';

const USER_MAP_PAGE_SIZE = 50;

const idOf = ({ id }: DeviceUserMapping) => id;

/** All people who are linked to one device. */
export function DeviceUserMapScreen() {
  const { deviceId, deviceName } = useRoute<RouteProp<GateAdminRoutes, 'DeviceUserMap'>>().params;
  const navigation = useAppNavigation();
  const [search, setSearch] = useState('');
  const [filter, setFilter] = useState<LinkFilter>('ALL');
  const links = useDeviceUserMapPages(deviceId, USER_MAP_PAGE_SIZE);
  // The bar starts a run with a function that applies findLinks to all links. It uses the search
  // as typed, not the deferred one, so the run follows the current text even if the rows on screen
  // still lag behind it.
  const bulk = useBulkLinks(deviceId, links);
  const openActions = useLinkActions(deviceId);

  // Memoized on the data, so that typing in the search field doesn't build this array again and
  // set off the filtering below.
  const loaded = useMemo(() => recordsOf(links.data, idOf), [links.data]);
  // Deferred, so that typing stays responsive while the list is filtered.
  const wanted = useDeferredValue(search);
  // Searches loaded links only. With 50 of 120 loaded, a person on the third page isn't found
  // until that page is fetched, which is why the footer's button then offers to load more for the
  // search.
  const shown = useMemo(() => findLinks(loaded, filter, wanted), [loaded, filter, wanted]);
  // Read from the first page, and 0 until that arrives, which keeps the bulk actions hidden. With
  // 50 loaded and a total of 120 the header shows both numbers; once all are loaded it shows just
  // the total.
  const total = links.data?.pages[0]?.total ?? 0;
  // A search of nothing but spaces doesn't count as filtering, so an empty list then says that no
  // links exist, not that none match.
  const filtering = filter !== 'ALL' || search.trim() !== '';
  // A failed next page is told apart from a failed list. The list gets null as its error in that
  // case and keeps its rows, and the footer reports the failure.
  const { data, error, hasNextPage, isFetching, isFetchNextPageError: isMoreMissing } = links;

  // Rows aren't told about a bulk run, so a press during one is dropped here.
  const press = useStableCallback((link: DeviceUserMapping) => {
    if (!bulk.busy) openActions(link);
  });
  // A stable callback, so that typing doesn't re-render the memoized rows.
  const renderLink = useCallback((link: DeviceUserMapping) => <MappingRow mapping={link} onPress={press} />, [press]);
  // Serves both the footer's button and the end of the list. The list gets it only if a next page
  // exists and there is no fetch, error or bulk run; otherwise reaching the end again would repeat
  // a request that has just failed.
  const loadMore = () => void links.fetchNextPage();

  // The failure has to be checked first: hasNextPage stays true after a failed page, so the plain
  // button would otherwise hide the error and its retry. The closing note needs at least one
  // visible row, since an empty list has its own message.
  const footer = () => {
    if (isMoreMissing && error) return <NotRefreshed error={error} refetch={links.fetchNextPage} />;
    if (hasNextPage) {
      return (
        <Button
          label={filtering ? 'حمّل المزيد للبحث في باقي السجلات' : 'تحميل المزيد'}
          variant="secondary"
          loading={links.isFetchingNextPage}
          disabled={bulk.busy}
          onPress={loadMore}
        />
      );
    }
    return shown.length > 0 ? <Note text="تم عرض كل الروابط." /> : null;
  };

  return (
    <Screen padded={false} edges={['left', 'right', 'bottom']}>
      <LongList
        query={{
          data,
          error: isMoreMissing ? null : error,
          // Does nothing during a bulk run, so that a refresh doesn't reload the pages while their
          // links are being changed.
          refetch: async () => (bulk.busy ? undefined : links.refetch()),
        }}
        data={shown}
        keyOf={idOf}
        gap={8}
        itemHeight={86}
        pageful={4}
        renderItem={renderLink}
        header={
          <View style={styles.header}>
            {deviceName && (
              <Text numberOfLines={1} style={[styles.device, { color: theme().ink }]}>
                {deviceName}
              </Text>
            )}
            <FilterTray
              search={{
                value: search,
                onChange: setSearch,
                placeholder: 'ابحث بالاسم أو رقم الـPIN…',
                testID: 'gate-links-search',
              }}
            />
            <ChoiceChips options={LINK_FILTERS} value={filter} onChange={setFilter} label="الروابط المعروضة" stretch />
            {data && (
              <View style={styles.counts}>
                <Text style={{ color: theme().ink }}>
                  {shown.length > 0 ? `عرض ${shown.length} رابطاً` : 'لا نتائج'}
                </Text>
                <Note text={loaded.length >= total ? `الإجمالي ${total}` : `حُمّل ${loaded.length} من ${total}`} />
              </View>
            )}
            {total > 0 && (
              <BulkActionsBar
                preparing={bulk.preparing}
                progress={bulk.progress}
                filtering={filtering}
                onStart={(action) => void bulk.start(action, (all) => findLinks(all, filter, search), filtering)}
                onStop={bulk.stop}
              />
            )}
          </View>
        }
        empty={
          filtering ? (
            <EmptyState title="لا نتائج" description="لا روابط تطابق البحث أو الفلتر الحالي." />
          ) : (
            <EmptyState
              title="لا يوجد ربط بعد"
              description="ابدأ بربط طالب أو بتزويد شعبة كاملة من زرّ «إضافة ربط جديد»."
            />
          )
        }
        footer={data && footer()}
        onEndReached={hasNextPage && !isFetching && !error && !bulk.busy ? loadMore : undefined}
      />
      <BottomBar>
        <Button
          label="＋ إضافة ربط جديد"
          disabled={bulk.busy}
          onPress={() => openRoute(navigation, 'AddDeviceLink', { deviceId, deviceName })}
        />
      </BottomBar>
    </Screen>
  );
}

/**
 * Small centred text, shared by the count in the header and the end of the list.
 */
const Note = ({ text }: { text: string }) => <Text style={[styles.note, { color: theme().ink3 }]}>{text}</Text>;

const styles = StyleSheet.create({
  header: { gap: 12 },
  device: { fontSize: 16, fontWeight: '700' },
  counts: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', columnGap: 12 },
  note: { fontSize: 13, textAlign: 'center' },
});
