/*
 * Shows the assessment types with their weights and the sum of those weights, followed by the form
 * for a new type and the setting for the edit window. Two reads meet here: one supplies the lines,
 * the other the weight that belongs to each line. The sum is only informative, because averages
 * are divided by the weights that actually count.
 */
import { StyleSheet, View } from 'react-native';

import { EmptyNote, font, GroupCard, LoadingLine, ltr, Screen, Text, theme } from '../../../ui';
import { Loaded } from '../../../ui/lists';
import { EditWindowSetting } from '../parts/EditWindowSetting';
import { KindLine } from '../parts/KindLine';
import { NewTypeForm } from '../parts/NewTypeForm';
import { useAssessmentTypes, useKinds } from '../queries';
import { totalPercent } from '../weights';

/** The institute's types of assessments, and how long a mark may be changed. */
export function AssessmentTypeFormScreen() {
  // Drives the loading and empty states, the weights and the sum, and is what a pull to refresh
  // reads again. The sum shows a dash until there is data, so that it isn't taken for 0%.
  const types = useAssessmentTypes();
  // A kind's `kind` is the id of its type. A kind without a matching type gets the weight null,
  // the same as a type whose weight isn't set.
  const { kinds } = useKinds();
  const { ink, ink2 } = theme();
  return (
    <Screen scroll edges={['left', 'right', 'bottom']} isForm onRefresh={types.refetch} style={styles.page}>
      <View style={styles.head}>
        <Text role="heading" style={[styles.title, font(700, 'display'), { color: ink }]}>
          أنواع التقييم
        </Text>
        <Text style={{ color: ink2 }}>كل علامة في المعهد من أحد هذه الأنواع، ووزن النوع هو نصيبه من معدّل الطالب.</Text>
      </View>
      <Loaded
        query={types}
        waiting={<LoadingLine />}
        empty={<EmptyNote icon="clipboard" text="لا أنواع تقييم بعد — أضف أول نوع." />}
      >
        {(all) => (
          <GroupCard bare>
            {kinds.map((kind) => (
              <KindLine key={kind.kind} kind={kind} weight={all.find(({ id }) => id === kind.kind)?.weight ?? null} />
            ))}
          </GroupCard>
        )}
      </Loaded>
      <View style={styles.head}>
        <Text style={{ color: ink }}>
          مجموع الأوزان: <Text style={font(700)}>{types.data ? ltr(`${totalPercent(types.data)}%`) : '—'}</Text>
        </Text>
        <Text style={[styles.small, { color: ink2 }]}>
          لا يلزم أن يكون المجموع {ltr('100%')}: معدّل كل طالب يُقسم على أوزان الأنواع التي له فيها علامات فعلاً.
        </Text>
      </View>
      <NewTypeForm />
      <EditWindowSetting />
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { gap: 20 },
  head: { gap: 4 },
  title: { fontSize: 20 },
  small: { fontSize: 12.5 },
});
