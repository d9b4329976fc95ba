/*
 * Asks which section an assessment is for. If there is a current lesson, a highlighted card above
 * the list offers its section in one tap; the other rows are the sections passed in. Both ways end
 * in the same `onPick` with an id and a name, so the parent needn't know which was used.
 */
import { StyleSheet, View } from 'react-native';

import { formatTimeRange } from '../../../core/dates';
import { secondaryOnPrimary } from '../../../core/theme/engine';
import { DButton, EmptyNote, font, Glass, LoadingLine, Row, Text, theme } from '../../../ui';
import { LongList, type Reading } from '../../../ui/lists';
import type { BookSection, CurrentLesson } from '../book';

interface Props {
  /**
   * Its data fills the rows, and the whole reading is passed to the list as its query.
   */
  sections: Reading<BookSection[]>;
  /**
   * When undefined, the header holds only the question. The lesson's section isn't taken out of
   * the list below, so it can appear in both places.
   */
  lesson: CurrentLesson | undefined;
  onPick: (sectionId: string, sectionName: string) => void;
}

/**
 * A leading "الصف" is cut from the name before the title adds it, so that it isn't doubled: both
 * "الصف 7" and "7" are shown as "الصف 7". The pattern is anchored to the start, so the word stays
 * elsewhere in a name. This affects the title alone; `onPick` and the accessibility label get the
 * name unchanged.
 */
export function PickSectionStep({ sections, lesson, onPick }: Props) {
  const { ink, ink2, glassLine } = theme();
  return (
    <LongList
      data={sections.data ?? []}
      keyOf={({ id }) => id}
      query={sections}
      waiting={<LoadingLine />}
      gap={8}
      empty={<EmptyNote icon="users" text="لا توجد شعب مُسندة لك بعد." />}
      renderItem={({ id, name }) => (
        <Glass onPress={() => onPick(id, name)} accessibilityLabel={name} testID={`pick-section-${id}`}>
          <Row
            leading={<View style={[styles.ring, { borderColor: glassLine }]} />}
            title={`الصف ${name.replace(/^الصف\s*/, '')}`}
            chevron
          />
        </Glass>
      )}
      header={
        <>
          <Text style={[styles.question, font(700), { color: ink }]}>لأي شعبة هذا التقييم؟</Text>
          {lesson && (
            <>
              <LessonCard lesson={lesson} onPress={() => onPick(lesson.sectionId, lesson.sectionName)} />
              <Text style={[styles.other, { color: ink2 }]}>أو اختر شعبة أخرى</Text>
            </>
          )}
        </>
      }
    />
  );
}

/**
 * The card has one accessibility label for the lesson, subject and section, and gives the time as
 * its hint.
 */
function LessonCard({ lesson, onPress }: { lesson: CurrentLesson; onPress: () => void }) {
  const { primary, onPrimary } = theme();
  // The card is filled with the primary colour, so its texts need the colour meant to stand on it
  // instead of the usual ink.
  const color = { color: onPrimary };
  return (
    <Glass
      padded
      style={[styles.lesson, { backgroundColor: primary }]}
      onPress={onPress}
      accessibilityLabel={`الحصة الجارية، ${lesson.subjectName}، ${lesson.sectionName}`}
      accessibilityHint={formatTimeRange(lesson.startTime, lesson.endTime)}
      testID="pick-section-now"
    >
      <View style={styles.lessonHead}>
        <View style={[styles.dot, { backgroundColor: secondaryOnPrimary() }]} />
        <Text style={[styles.now, font(700), color]}>الحصة الجارية</Text>
        <Text style={[styles.time, color]}>{formatTimeRange(lesson.startTime, lesson.endTime)}</Text>
      </View>
      <Text style={[styles.subject, font(700, 'display'), color]}>{lesson.subjectName}</Text>
      <Text style={color}>{lesson.sectionName}</Text>
      <DButton label="تقييم لهذه الشعبة" variant="onHero" />
    </Glass>
  );
}

const styles = StyleSheet.create({
  question: { fontSize: 18 },
  other: { fontSize: 13.5 },
  ring: { width: 20, height: 20, borderWidth: 1.5, borderRadius: 10 },
  lesson: { gap: 8 },
  lessonHead: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  dot: { width: 8, height: 8, borderRadius: 4 },
  now: { flex: 1, fontSize: 13 },
  time: { fontSize: 13 },
  subject: { fontSize: 22 },
});
