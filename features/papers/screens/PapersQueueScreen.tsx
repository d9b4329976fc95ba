/*
 * Shows the assessments as cards under a row of filter chips. The chosen filter goes into
 * `usePapersQueue`, where each filter has its own cache entry, and the answer brings both the
 * cards and the totals for the chips and the subtitle. `usePaperActions` gives all cards the same
 * actions, along with a busy check by assessment ID and a single failure text for the screen.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Chip, EmptyNote, FailureLine, ScreenHero } from '../../../ui';
import { helpOf } from '../../../ui/chrome';
import { LongList } from '../../../ui/lists';
import { PaperCard } from '../parts/PaperCard';
import { usePapersQueue } from '../queries';
import type { PaperQueueTotals, PaperState } from '../records';
import { STATE_META } from '../states';
import { usePaperActions } from '../usePaperActions';

const HELP = helpOf(
  'كل تقييم يحتاج ورقة واحدة (PDF) تجمع الأسئلة وحلّها الصحيح.',
  '«مطلوبة» = ظهرت العلامات ولا ورقة بعد — ابدئي من هنا.',
  'النشر لا يتاح قبل ظهور علامات كل طلاب الشعبة، لأن الملف يحوي الحل.',
);

type Filter = PaperState | 'ALL';

/**
 * The chips follow the order of `STATE_META`, with 'ALL' at the end. `total` names the field whose
 * number a chip shows: MISSING reads `totals.missing` and 'ALL' reads `totals.all`. A state added
 * to `STATE_META` gets its chip without a change here.
 */
const FILTERS = [
  ...Object.entries(STATE_META).map(([state, meta]) => ({ ...meta, value: state as Filter })),
  { value: 'ALL' as const, label: 'الكل', icon: 'layers' as const, total: 'all' as const },
];

/** All assessments with the status of their answer keys. */
export function PapersQueueScreen() {
  const [filter, setFilter] = useState<Filter>('READY_TO_PUBLISH');
  // 'ALL' is known only to this screen and must not reach the query as a state. It becomes
  // undefined, which means no filter.
  const queue = usePapersQueue(filter === 'ALL' ? undefined : { state: filter });
  const { actions, isBusy, failure } = usePaperActions();
  // Undefined as long as there is no data; the chips then show their labels without a number.
  const totals = queue.data?.totals;
  return (
    <View style={styles.page}>
      <ScreenHero title="أوراق التقييمات" subtitle={summaryOf(totals)} info={HELP} />
      {/* Above the list, so that it is visible at every scroll position. */}
      {failure && (
        <View style={styles.failure}>
          <FailureLine text={failure} />
        </View>
      )}
      <LongList
        query={queue}
        data={queue.data?.items ?? []}
        keyOf={({ assessmentId }) => assessmentId}
        page={FILTERS.findIndex(({ value }) => value === filter)}
        pageful={4}
        gap={10}
        renderItem={(item) => <PaperCard item={item} busy={isBusy(item.assessmentId)} actions={actions} />}
        header={
          <View style={styles.filters}>
            {FILTERS.map(({ value, label, icon, total }) => (
              <Chip
                key={value}
                icon={icon}
                label={totals ? `${label} (${totals[total]})` : label}
                active={value === filter}
                onPress={() => setFilter(value)}
                testID={`papers-filter-${value}`}
              />
            ))}
          </View>
        }
        empty={<EmptyNote icon="clipboard" text={emptyText(filter)} />}
      />
    </View>
  );
}

/**
 * With 12 published of 30 and 4 actionable the line reads "12 منشورة من 30 · 4 بانتظارك". With 0
 * actionable the second part is left out, and without totals only the current school year is
 * mentioned.
 */
function summaryOf(totals: PaperQueueTotals | undefined) {
  if (!totals) return 'السنة الدراسية الجارية';
  const { published, all, actionable } = totals;
  return `${published} منشورة من ${all}${actionable > 0 ? ` · ${actionable} بانتظارك` : ''}`;
}

/**
 * An empty result has its own wording for the papers ready to publish and the missing ones; the
 * other filters share one text.
 */
function emptyText(filter: Filter) {
  if (filter === 'READY_TO_PUBLISH') return 'لا ورقة جاهزة للنشر الآن.';
  return filter === 'MISSING' ? 'لا أوراق مطلوبة الآن — كل شيء مغطّى.' : 'لا نتائج.';
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  failure: { paddingHorizontal: 16, paddingBottom: 8 },
  filters: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
