/*
 * Shows the teachers in a searchable list that leads to each one's availability. The search text
 * and the switch are local state; together with the loaded teachers they go through
 * teachersToShow, which yields the rows. The overload warning is counted separately from the full
 * list, so it doesn't depend on what is being shown.
 */
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { colors, EmptyState, radius, Screen, Text, TextField, theme, typography } from '../../../ui';
import { Press } from '../../../ui/board';
import { Ionicon } from '../../../ui/icons';
import { LongList } from '../../../ui/lists';
import { teachersToShow } from '../availability';
import { TeacherRow } from '../parts/availability/TeacherRow';
import { SkeletonRows } from '../parts/Skeletons';
import { useTeacherAvailabilityList } from '../queries';
import { isOverloaded } from '../readiness';
import type { TimetablingScreenProps } from '../routes';

/** Compares the teachers' lessons with their available periods, overloaded teachers first. */
export function TeacherAvailabilityListScreen({ navigation }: TimetablingScreenProps<'TeacherAvailabilityList'>) {
  const query = useTeacherAvailabilityList();
  const { data: teachers } = query;
  const [search, setSearch] = useState('');
  const [constrainedOnly, setConstrainedOnly] = useState(false);
  // Filters again only when the teachers, the search text or the switch change. Before the data
  // arrives it works on an empty array, because the hook has to run ahead of the early return
  // below.
  const shown = useMemo(
    () => teachersToShow(teachers ?? [], search, constrainedOnly),
    [teachers, search, constrainedOnly],
  );
  // Counts over all teachers, not the filtered ones: a search that hides an overloaded teacher
  // must not hide the warning. Without data the count is 0 and the warning stays away.
  const overloaded = teachers?.filter(isOverloaded).length ?? 0;

  // Waits only while there is neither data nor an error. After a failed first load the list is
  // drawn with no rows and is given the query.
  if (!teachers && !query.error) {
    return (
      <Screen>
        <SkeletonRows rows={8} height={72} />
      </Screen>
    );
  }
  // The search field and the switch sit in the list's header, so they remain when nothing matches
  // and the filter can be undone. The empty text depends on the cause: with a search or the switch
  // on it suggests loosening them, otherwise it says that the year has no teachers yet.
  return (
    <Screen padded={false} edges={['left', 'right', 'bottom']}>
      <LongList
        query={query}
        data={shown}
        keyOf={({ teacherId }) => teacherId}
        gap={10}
        header={
          <>
            <TextField
              icon="search"
              returnKeyType="search"
              placeholder="بحث باسم الأستاذ…"
              autoCorrect={false}
              value={search}
              onChangeText={setSearch}
            />
            <ConstrainedSwitch isOn={constrainedOnly} onToggle={() => setConstrainedOnly(!constrainedOnly)} />
            {overloaded > 0 && (
              <View style={styles.warning}>
                <Ionicon name="alert-circle" size={18} color={colors.danger} />
                <Text style={styles.warningText}>{overloaded} أستاذاً عبؤه يتجاوز توفّره — التوليد سيفشل حتى يُعالَج.</Text>
              </View>
            )}
          </>
        }
        renderItem={(teacher) => (
          <TeacherRow
            teacher={teacher}
            onPress={() =>
              navigation.navigate('TeacherAvailabilityEdit', {
                teacherId: teacher.teacherId,
                teacherName: teacher.teacherName,
              })
            }
          />
        )}
        empty={
          <EmptyState
            title="لا أساتذة مطابقون"
            description={
              search !== '' || constrainedOnly ? 'جرّب تعديل البحث أو إلغاء الفلتر.' : 'لا أساتذة في هذه السنة بعد.'
            }
          />
        }
      />
    </Screen>
  );
}

/**
 * Holds no state of its own: the screen passes isOn and flips it in onToggle.
 */
function ConstrainedSwitch({ isOn, onToggle }: { isOn: boolean; onToggle: () => void }) {
  // theme() is called while rendering, since the style sheet below is built just once, when the
  // module loads. The order of the array matters: switchOn comes last, so its border colour
  // replaces the one from the theme.
  return (
    <Press
      role="switch"
      aria-checked={isOn}
      onPress={onToggle}
      style={[styles.switch, { borderColor: theme().glassLine }, isOn && styles.switchOn]}
    >
      <Text style={[styles.switchLabel, isOn && styles.switchLabelOn]}>ذوو القيود فقط</Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  switch: {
    minHeight: 40,
    alignSelf: 'flex-start',
    justifyContent: 'center',
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: radius.pill,
    backgroundColor: colors.white,
  },
  switchOn: { backgroundColor: colors.brandNavy, borderColor: colors.brandNavy },
  switchLabel: { ...typography.caption, color: colors.text },
  switchLabelOn: { fontWeight: '700', color: colors.white },
  warning: {
    flexDirection: 'row',
    gap: 8,
    padding: 12,
    borderRadius: radius.md,
    backgroundColor: colors.dangerSoft,
  },
  warningText: { ...typography.caption, flex: 1, color: colors.text },
});
