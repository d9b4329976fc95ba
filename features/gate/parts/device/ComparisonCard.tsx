/*
 * Shows the comparison between the system's links and the device's own list, and lets the user ask
 * for a new one. A press sends a request to the device and then refetches the report, which is
 * rendered as three selectable tiles with an explanation of the chosen group. The report query and
 * the selected group come from the caller, while the request and its notice belong to the card.
 */
import { StyleSheet, View } from 'react-native';

import { formatDateTime } from '../../../../core/dates';
import { getErrorMessage } from '../../../../core/http/errors';
import { useOneAtATime } from '../../../../core/useOneAtATime';
import { ChoiceGroup } from '../../../../ui/board';
import { Card, DButton, FailureLine, font, LoadingLine, Text, theme } from '../../../../ui';
import { Ionicon } from '../../../../ui/icons';
import { Loaded } from '../../../../ui/lists';
import { RECON_GROUPS, type ReconGroup } from '../../comparison';
import { useRequestReconciliation } from '../../queries';
import type { ReconciliationReport } from '../../records';
import { expectedIn } from '../../words';
import { SegTile } from './SegTile';
import type { Comparison } from './useComparison';

interface Props {
  deviceId: string;
  /**
   * Owned by the caller, so that the tiles here and the list of rows outside the card follow the
   * same selection.
   */
  comparison: Comparison;
}

/**
 * Compares the people linked in the system with those stored on the device. The list below shows the selected group.
 */
export function ComparisonCard({ deviceId, comparison }: Props) {
  const { query, rowCount } = comparison;
  const request = useRequestReconciliation(deviceId);
  // Two steps form one run: the button stays disabled until both the request and the refetch are
  // over.
  const [compare, isAsking] = useOneAtATime(async () => {
    // The report is refetched only if the request succeeded. A rejection is swallowed here because
    // request.error already shows it in the card. The device may answer later than this refetch,
    // which is why the notice gives an estimate and asks the user to pull to refresh afterwards.
    await request.mutateAsync().then(
      () => query.refetch(),
      () => undefined,
    );
  });
  const { ink, ink2, warning } = theme();
  return (
    <Card style={styles.card}>
      <View style={styles.head}>
        <View style={styles.words}>
          <Text style={[styles.title, font(600, 'display'), { color: ink }]}>مقارنة سجلّ النظام ببصمات الجهاز</Text>
          {query.data && <Text style={[styles.small, { color: ink2 }]}>{lastComparison(query.data)}</Text>}
        </View>
        <DButton
          label={isAsking ? 'جارٍ الطلب…' : 'مطابقة الآن'}
          icon="refresh"
          variant="soft"
          small
          disabled={isAsking}
          onPress={() => void compare()}
        />
      </View>
      {request.data && (
        <View style={styles.notice} role="status">
          <Ionicon name="time-outline" size={18} color={warning} />
          <Text style={[styles.small, styles.words, { color: warning }]}>
            {`طُلبت المطابقة — ${expectedIn(request.data.estimatedSecondsUntilPulled, 'يصل ردّ الجهاز')}، اسحب للتحديث بعدها.`}
          </Text>
        </View>
      )}
      <FailureLine text={request.error && getErrorMessage(request.error)} />
      <Loaded query={query} waiting={<LoadingLine />}>
        {(report) =>
          report.status === 'NO_QUERY_YET' ? (
            <NoResult message={report.message} />
          ) : (
            <>
              {/* Explains why all groups are empty while the device hasn't answered yet. */}
              {!!report.message && <Text style={[styles.small, { color: ink }]}>{report.message}</Text>}
              <Groups report={report} {...comparison} />
              {rowCount === 0 && (
                <Text style={[styles.small, styles.centred, { color: ink2 }]}>لا عناصر في هذه المجموعة.</Text>
              )}
            </>
          )
        }
      </Loaded>
    </Card>
  );
}

/**
 * A time is shown only for an OK report that has one. While the first answer is pending, the text
 * says that no comparison has been carried out, even if a request is under way.
 */
const lastComparison = ({ status, queriedAt }: ReconciliationReport) =>
  status === 'OK' && queriedAt ? `آخر مطابقة: ${formatDateTime(queriedAt)}` : 'لم تُنفَّذ مطابقة بعد';

/**
 * Each key of RECON_GROUPS also names a list in the report, so the tiles keep the display order
 * and count their list directly. A list that is absent from the report counts as 0. Pressing a
 * tile only calls choose; the highlighted tile and the explanation change when the caller passes
 * the new group.
 */
function Groups({ report, group, choose }: { report: ReconciliationReport } & Pick<Comparison, 'group' | 'choose'>) {
  return (
    <>
      <ChoiceGroup style={styles.tiles}>
        {(Object.keys(RECON_GROUPS) as ReconGroup[]).map((key) => (
          <SegTile
            key={key}
            label={RECON_GROUPS[key].label}
            tone={RECON_GROUPS[key].tone}
            count={report[key]?.length ?? 0}
            active={key === group}
            onPress={() => choose(key)}
          />
        ))}
      </ChoiceGroup>
      <Text style={[styles.small, { color: theme().ink2 }]}>{RECON_GROUPS[group].meaning}</Text>
    </>
  );
}

const ASK_FIRST = 'شغّل «مطابقة الآن» ليُسأل الجهاز عن الأرقام المسجَّلة عليه، ثم قارنها بسجلّ النظام.';

/**
 * An empty message falls back to the hint as well as a missing one, because the operator is || and
 * not ??.
 */
function NoResult({ message }: Pick<ReconciliationReport, 'message'>) {
  const { ink2, ink3 } = theme();
  return (
    <View style={styles.nothing}>
      <Ionicon name="git-compare-outline" size={30} color={ink3} />
      <Text style={[styles.title, styles.centred, { color: ink2 }]}>لا توجد نتيجة مطابقة</Text>
      <Text style={[styles.small, styles.centred, { color: ink2 }]}>{message || ASK_FIRST}</Text>
    </View>
  );
}

/**
 * The words have a basis of 160 and the head may wrap, so the button moves below the title on a
 * narrow screen instead of squeezing it.
 */
const styles = StyleSheet.create({
  card: { gap: 12 },
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 10 },
  words: { flexGrow: 1, flexShrink: 1, flexBasis: 160, gap: 2 },
  title: { fontSize: 15 },
  small: { fontSize: 13 },
  notice: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  tiles: { flexDirection: 'row', gap: 8 },
  nothing: { alignItems: 'center', gap: 6, padding: 12 },
  centred: { textAlign: 'center' },
});
