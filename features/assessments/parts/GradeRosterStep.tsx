/*
 * Shows the sheet on which one assessment's marks are entered: a header with progress and filters,
 * a virtualized list of students, and a bar for saving. useMarkSheet supplies the rows and the
 * saving, while search, filter and focus are kept here. An edit goes to setScore, by way of
 * useRating if the type is a rating, and the resulting rows pass through rowsShown before they
 * reach the list. The focus takes part in that filtering, and it moves from row to row in the
 * order that is shown.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { getErrorMessage } from '../../../core/http/errors';
import { SavedAt } from '../../../core/unsavedForms';
import { useStableCallback } from '../../../core/useStableCallback';
import {
  centeredColumn,
  Chip,
  DButton,
  EmptyNote,
  FailureLine,
  FilterTray,
  font,
  Icon,
  LoadingLine,
  SectionCard,
  Text,
  theme,
} from '../../../ui';
import { GrowBarH } from '../../../ui/charts/Bars';
import { CHART_PALETTE } from '../../../ui/charts/palette';
import { LongList, type LongListHandle } from '../../../ui/lists';
import type { OpenedAssessment } from '../book';
import { kindByTypeName } from '../kinds';
import { rowsShown, type StatusFilter } from '../markSheet';
import { useKinds, useRatingScale } from '../queries';
import { useMarkSheet } from '../useMarkSheet';
import { AssessmentActions } from './AssessmentActions';
import { type FocusableField, MarkRow } from './MarkRow';
import { SectionResults } from './SectionResults';

interface Props extends OpenedAssessment {
  /** For a teacher, if only the secretary enters marks of this type. */
  readOnly: boolean;
  onDone: () => void;
}

/** The section's students with their marks on one assessment. */
export function GradeRosterStep({ assessmentId, maxScore, typeName, sectionName, readOnly, onDone, ...opened }: Props) {
  const about = `${opened.title} · ${sectionName}`;
  // What isn't named here stays together in `saving` and is handed to SaveBar as it is.
  const { query, max, rows, scores, setScore, ...saving } = useMarkSheet(assessmentId, maxScore, about);
  const { kinds } = useKinds();
  const scale = useRatingScale();
  // A type name without a matching kind counts as no rating, so its rows get no scale and report
  // straight to setScore.
  const isRating = !!kindByTypeName(kinds, typeName)?.rating;
  const [search, setSearch] = useState('');
  const [filter, setFilter] = useState<StatusFilter>('all');
  const focus = useFocusOrder();
  // A rated row leaves the list only under the filter for missing marks, so second taps on another
  // row are ignored only there.
  const rate = useRating(setScore, filter === 'todo');

  const shown = rowsShown(rows, search, filter, focus.focusedStudentId);
  // `place` is the index of the following row. With s1, s2 and s3 shown, s2 has index 1, so place
  // 2 leads to s3. After s3 there is no row at place 3, and goTo does nothing with an undefined
  // id.
  const goToNext = useStableCallback((studentId: string) => {
    const place = shown.findIndex(({ student }) => student.id === studentId) + 1;
    focus.goTo(shown[place]?.student.id, place);
  });

  // Until the sheet has loaded, the title, the date and the number of saved marks come from the
  // values that the step was opened with.
  const sheet = query.data;
  const title = sheet?.assessment.title ?? opened.title;
  // Drives the progress bar, the chips and the save button. The deletion warning doesn't use it:
  // it counts the stored entries, because it speaks of saved marks.
  const entered = scores.length;
  const { ink, ink2 } = theme();
  return (
    <View style={styles.fill}>
      <LongList
        ref={focus.list}
        data={shown}
        keyOf={({ student }) => student.id}
        query={query}
        waiting={<LoadingLine text="...جارٍ تحميل قائمة الطلاب" />}
        gap={8}
        renderItem={(row, index) => (
          // The sheet itself counts unsaved marks. A field would go on after a save that ends while another tab is open.
          <SavedAt value={Infinity}>
            <MarkRow
              student={row.student}
              text={row.text}
              state={row.state}
              max={max}
              scale={isRating ? scale : undefined}
              readOnly={readOnly}
              isLast={index === shown.length - 1}
              onChange={isRating ? rate : setScore}
              onNext={goToNext}
              fieldRef={focus.registerField}
              onFocusChange={focus.trackFocus}
            />
          </SavedAt>
        )}
        header={
          <>
            <SectionCard style={styles.card}>
              <Text numberOfLines={2} style={[styles.title, font(700), { color: ink }]}>
                {title}
              </Text>
              <Text style={{ color: ink2 }}>
                {[typeName, sectionName, !isRating && `العلامة العظمى ${max}`].filter(Boolean).join(' · ')}
              </Text>
              <GrowBarH percent={rows.length > 0 ? (entered / rows.length) * 100 : 0} color={CHART_PALETTE.navy} />
              {!readOnly && (
                <AssessmentActions
                  assessmentId={assessmentId}
                  title={title}
                  date={sheet?.assessment.date ?? opened.date}
                  maxScore={max}
                  typeName={typeName}
                  isRating={isRating}
                  enteredCount={sheet?.entries.filter(({ score }) => score != null).length ?? opened.gradedCount}
                  onDeleted={onDone}
                />
              )}
            </SectionCard>
            {readOnly && (
              <View style={styles.note}>
                <Icon name="eye" size={18} color={ink2} />
                <Text style={[styles.noteText, { color: ink2 }]}>
                  {`«${typeName}» تُدخلها السكرتيرة — تطّلع على علامات طلابك دون تعديلها.`}
                </Text>
              </View>
            )}
            {rows.length > 0 && (
              <>
                <FilterTray
                  search={{
                    value: search,
                    onChange: setSearch,
                    placeholder: 'ابحث بالاسم أو الرقم الأكاديمي',
                    testID: 'roster-search',
                  }}
                />
                <View style={styles.chips}>
                  <Chip label={`الكل (${rows.length})`} active={filter === 'all'} onPress={() => setFilter('all')} />
                  <Chip
                    label={`لم تُدخل (${rows.length - entered})`}
                    active={filter === 'todo'}
                    onPress={() => setFilter('todo')}
                    testID="roster-todo"
                  />
                  <Chip label={`أُدخلت (${entered})`} active={filter === 'done'} onPress={() => setFilter('done')} />
                </View>
              </>
            )}
          </>
        }
        empty={emptyNote(rows.length === 0, search.trim())}
        footer={entered > 0 ? <SectionResults scores={scores} max={max} /> : undefined}
      />
      {rows.length > 0 && (
        <SaveBar {...saving} entered={entered} count={rows.length} readOnly={readOnly} onDone={onDone} />
      )}
    </View>
  );
}

/**
 * An empty section is reported before a search without matches. If just the status filter leaves
 * nothing, for example when no mark is missing, there is no note.
 */
function emptyNote(hasNobody: boolean, search: string) {
  if (hasNobody) return <EmptyNote icon="users" text="لا طلاب نشطين في هذه الشعبة." />;
  return search ? <EmptyNote icon="search" text={`لا نتائج مطابقة لـ«${search}».`} /> : undefined;
}

const DOUBLE_TAP_MS = 300;

/**
 * Ignores the second half of a double tap. Under the filter for missing marks, a rated student disappears and the next
 * one moves up, who would be rated by the second tap.
 */
function useRating(setScore: (studentId: string, text: string) => void, rowsDisappear: boolean) {
  // The time of 0 lies far in the past, so the first tap is always accepted.
  const last = useRef({ studentId: '', at: 0 });
  return useStableCallback((studentId: string, text: string) => {
    const now = Date.now();
    // A second tap on the same student counts, so a rating can be corrected at once. An ignored
    // tap doesn't renew `last`: after a tap accepted at 0 ms, one on another student is ignored at
    // 200 ms and accepted at 350 ms.
    if (rowsDisappear && last.current.studentId !== studentId && now - last.current.at < DOUBLE_TAP_MS) return;
    last.current = { studentId, at: now };
    setScore(studentId, text);
  });
}

/**
 * Tracks the focused row, and moves the focus to another one. The list is virtualized, so that row may have to be
 * scrolled into view and mounted first.
 */
function useFocusOrder() {
  const list = useRef<LongListHandle>(null);
  // Holds the fields that are mounted now, by student id. As a ref it changes without rendering
  // the list again.
  const fields = useRef(new Map<string, FocusableField>());
  // The student whose field is to be focused as soon as it is mounted.
  const pendingFocusId = useRef<string>(undefined);
  // This is state, unlike the refs above, because rowsShown has to run again when the focus
  // changes.
  const [focusedStudentId, setFocusedStudentId] = useState<string | null>(null);

  const registerField = useStableCallback((studentId: string, field: FocusableField | null) => {
    // A field that reports null is gone. If it stayed in the map, goTo would focus it instead of
    // scrolling to the row.
    if (!field) return void fields.current.delete(studentId);
    fields.current.set(studentId, field);
    // Scrolling mounts other rows as well, and those must not take the focus.
    if (pendingFocusId.current !== studentId) return;
    // Cleared once it is used, or the row would take the focus again each time it is scrolled back
    // into view.
    pendingFocusId.current = undefined;
    field.focus();
  });
  // A blur clears the focus only if it comes from the row that still has it. When the focus goes
  // from s1 to s2, the result is s2 whichever of the two events arrives first.
  const trackFocus = useStableCallback((studentId: string, hasFocus: boolean) =>
    setFocusedStudentId((before) => (hasFocus ? studentId : before === studentId ? null : before)),
  );
  const goTo = (studentId: string | undefined, place: number) => {
    if (!studentId) return;
    const field = fields.current.get(studentId);
    if (field) return field.focus();
    // Has to be set before the scrolling, since registerField looks at it when the row is mounted.
    pendingFocusId.current = studentId;
    list.current?.reveal(place);
  };
  return { list, focusedStudentId, registerField, trackFocus, goTo };
}

/**
 * The saving props take their types from the hook's result, so the bar can't drift apart from what
 * useMarkSheet returns.
 */
interface BarProps extends Pick<
  ReturnType<typeof useMarkSheet>,
  'save' | 'isSaving' | 'isSendable' | 'isSaved' | 'failure'
> {
  entered: number;
  count: number;
  readOnly: boolean;
  /**
   * Leaves the sheet without calling `save` first. It is the only button in a sheet that is
   * read-only.
   */
  onDone: () => void;
}

/** The bar under the list. */
function SaveBar({ entered, count, readOnly, onDone, save, isSaving, isSendable, isSaved, failure }: BarProps) {
  const { glassStrong, line, ink2, success } = theme();
  return (
    <View style={[styles.bar, { backgroundColor: glassStrong, borderColor: line }]}>
      <View style={styles.barContent}>
        {isSaved && (
          <View role="status" style={styles.saved}>
            <Icon name="check" size={16} color={success} />
            <Text style={{ color: success }}>حُفظت الدرجات.</Text>
          </View>
        )}
        <FailureLine text={failure && !isSaving ? getErrorMessage(failure) : null} />
        <Text style={[styles.count, { color: ink2 }]}>{`أُدخلت ${entered} من ${count}`}</Text>
        <View style={styles.buttons}>
          <DButton variant="ghost" label={readOnly ? 'رجوع' : 'إنهاء'} onPress={onDone} testID="roster-done" />
          {!readOnly && (
            <DButton
              label={isSaving ? '...جارٍ الحفظ' : `حفظ الدرجات (${entered})`}
              disabled={!isSendable || isSaving}
              onPress={() => void save()}
              style={styles.fill}
              testID="roster-save"
            />
          )}
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  card: { gap: 10 },
  title: { fontSize: 17 },
  note: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  noteText: { flex: 1, fontSize: 13.5 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  bar: { borderTopWidth: 1, paddingVertical: 10 },
  barContent: { ...centeredColumn, gap: 8, paddingHorizontal: 16 },
  saved: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6 },
  count: { fontSize: 13, textAlign: 'center' },
  buttons: { flexDirection: 'row', gap: 10 },
});
