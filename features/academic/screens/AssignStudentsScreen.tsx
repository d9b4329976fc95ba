/*
 * Lets an admin choose a section, pick students for it and send them there in one go, within the
 * free places. The chosen place and the search text go into one hook, which returns the section,
 * its roster and the candidates; a second hook holds the picks and is given that roster. Roster
 * length and capacity yield the free places, which decide whether a row can be picked, how many a
 * bulk selection takes and when the bar says the section is full. Until a section and its data are
 * there, a note or the loading state stands in for the lists.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { getErrorMessage, isInDoubt } from '../../../core/http/errors';
import { useOneAtATime } from '../../../core/useOneAtATime';
import { usePlace } from '../../../core/usePlace';
import { useStableCallback } from '../../../core/useStableCallback';
import { EmptyNote, FilterTray, Screen, showAppAlert, spacing } from '../../../ui';
import { Loaded } from '../../../ui/lists';
import { AssignBar } from '../parts/assignStudents/AssignBar';
import { CapacityRow } from '../parts/assignStudents/CapacityRow';
import { RosterAndCandidates } from '../parts/assignStudents/RosterAndCandidates';
import { type ChosenSection, useRosterAndCandidates } from '../parts/assignStudents/useRosterAndCandidates';
import { MovingUpNotice } from '../parts/MovingUpNotice';
import { SectionFields } from '../SectionFields';
import { GradeFilter } from '../parts/students/GradeFilter';
import type { StudentRow } from '../../students/records';
import type { AcademicAdminRoutes } from '../routes';
import { freePlaces, hasRoomFor, useStudentPicks } from '../studentPicks';

/** Assigns many students to a section at once, within its capacity. */
export function AssignStudentsScreen({ navigation }: NativeStackScreenProps<AcademicAdminRoutes, 'AssignStudents'>) {
  // Holds the section together with the grade it belongs to. The separate `gradeId` below is only
  // the filter over the candidates and has no part in where students go.
  const [place, setPlace] = useState<ChosenSection>({});
  const { sectionId } = place;
  const [search, setSearch] = useState('');
  const [gradeId, setGradeId] = useState<string>();
  const { section, takesActive, roster, candidates, loading, query } = useRosterAndCandidates(place, search.trim());
  const { picked, setPicked, toggle, assignPicked } = useStudentPicks('go on', roster, section?.name);
  const rememberPlace = usePlace();

  // The filter narrows what is shown and what a bulk selection takes. It isn't passed to the
  // picks, so a student it hides stays picked and still counts against the free places.
  const visible = gradeId ? candidates.filter((student) => student.gradeId === gradeId) : candidates;
  // Until the section is known, its name is empty and its capacity null, the value that also
  // stands for no limit.
  const { name = '', capacity = null } = section ?? {};
  const occupied = roster.data?.length ?? 0;
  const free = freePlaces(capacity, occupied);
  const hasRoom = hasRoomFor(free, picked.length);
  // With 3 places free and 10 students visible this is 3. Without a free count, Infinity lets the
  // visible 10 decide.
  const selectable = Math.min(free ?? Infinity, visible.length);
  const isFull = `«${name}» ممتلئة (${occupied}/${capacity}). لإضافة المزيد،`;

  // The picks were weighed against the former section's roster and free places, so they are
  // dropped with each change of section.
  const chooseSection = (id: string | undefined, ownGradeId: string | undefined) => {
    setPlace({ sectionId: id, gradeId: ownGradeId });
    setPicked([]);
  };
  // Does nothing while the section is unknown, because the form it opens needs the whole record.
  const editSection = () => section && navigation.navigate('EditSection', { item: section });

  // Unpicking works even when there is no room, or a full selection could not be changed. Only a
  // new pick beyond the room is refused, with an alert that leads to the capacity.
  const pick = useStableCallback(({ id }: StudentRow) => {
    if (hasRoom || picked.includes(id)) return toggle(id);
    // At 0 the roster alone fills the section. Otherwise the picks have used up what was free, as
    // with 2 places and 2 picks, and the text names that number.
    const reason =
      free === 0
        ? `${isFull} ارفع سعة الشعبة أو انقل طالباً منها.`
        : `المتاح ${free} فقط (السعة ${capacity}). لإضافة أكثر، ارفع سعة الشعبة.`;
    showAppAlert('بلغت سعة الشعبة', reason, [
      { text: 'حسناً', style: 'cancel' },
      { text: 'تعديل سعة الشعبة', onPress: editSection },
    ]);
  });

  const [submit, sending] = useOneAtATime(async () => {
    if (!sectionId) return;
    // Taken before the wait, so that the outcome is reported through the place where the sending
    // began, even if the user has moved on.
    const origin = rememberPlace();
    const { missed, error: lastFailure } = await assignPicked(sectionId);
    // `picked` is the list this call started with, so the total holds even if `assignPicked` has
    // changed the picks meanwhile. With 5 picked and 2 missed, the report says 2 of 5.
    const total = picked.length;
    if (missed.length > 0) {
      // However many were missed, one failure supplies the reason. If that one is in doubt, the
      // student may have been moved after all, so the text says the addition isn't confirmed
      // instead of that it failed.
      const reason = getErrorMessage(lastFailure);
      origin.report(
        'تمّ جزئياً',
        `${isInDoubt(lastFailure) ? 'لم تتأكّد' : 'تعذّر'} إضافة ${missed.length} من ${total}. ${reason}`,
      );
    } else {
      origin.tell('تمّت الإضافة', `أُضيف ${total === 1 ? 'طالب واحد' : `${total} طلاب`} إلى «${name}».`);
    }
  });

  // The section may have been moved to another grade, or deleted.
  const isGone = !loading && !query.error && !section;
  const isReady = !!sectionId && !!query.data;
  // Used in two spots: under the capacity row once there is data, so that a later failure leaves
  // the lists in view, and in place of the lists before that.
  const progress = <Loaded query={query} />;
  const inPlaceOfLists =
    !sectionId || isGone ? <EmptyNote icon="users" text="حدّد الصف ثم الشعبة لإسناد طلابها." /> : progress;

  // The bar needs at least one visible candidate. Its bulk selection replaces the picks with the
  // first `selectable` visible rows, so picks hidden by the search or the filter are lost then.
  return (
    <Screen padded={false} edges={['left', 'right', 'bottom']}>
      <RosterAndCandidates
        header={
          <View style={styles.header}>
            <SectionFields sectionId={sectionId} onChange={chooseSection} />
            {isReady && (
              <>
                {takesActive && <MovingUpNotice />}
                <CapacityRow capacity={capacity} occupied={occupied} free={free} onPress={editSection} />
                {progress}
              </>
            )}
          </View>
        }
        search={
          <>
            <FilterTray
              search={{
                value: search,
                onChange: setSearch,
                placeholder: 'ابحث بالاسم أو الرقم الأكاديمي…',
                testID: 'assign-search',
              }}
            />
            <GradeFilter students={candidates} gradeId={gradeId} onChange={setGradeId} />
          </>
        }
        roster={roster.data}
        candidates={visible}
        inPlaceOfLists={isReady ? undefined : inPlaceOfLists}
        loading={loading}
        error={query.error}
        picked={picked}
        hasRoom={hasRoom}
        onPick={pick}
      />
      {isReady && visible.length > 0 && (
        <AssignBar
          sectionName={name}
          fullNote={free === 0 ? `${isFull} عدّل سعة الشعبة أو انقل طالباً منها.` : undefined}
          free={free}
          picked={picked.length}
          selectable={selectable}
          sending={sending}
          onSubmit={submit}
          onSelect={() => setPicked(visible.slice(0, selectable).map(({ id }) => id))}
          onClear={() => setPicked([])}
          onEditCapacity={editSection}
        />
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({
  header: { gap: spacing.md, paddingTop: spacing.xs },
});
