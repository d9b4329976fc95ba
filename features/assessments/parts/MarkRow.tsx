/*
 * Renders one student's row in a mark sheet, either with a text field for a score or, if a scale
 * is given, with a radio button for each of its levels. Both ways report through `onChange` as
 * text, so the parent holds a single kind of value and passes it back as `text` with a `state`.
 * The row keeps no state itself. Focus also belongs to the parent: it collects the fields through
 * `fieldRef` and is told by `onNext` when the user wants to go on.
 */
import { memo, useCallback } from 'react';
import { StyleSheet, View } from 'react-native';

import { LeftToRight } from '../../../core/platform/LeftToRight';
import { alpha } from '../../../core/theme/color';
import { font, ltr, readable, Text, TextInput, theme } from '../../../ui';
import { ChoiceGroup, Press } from '../../../ui/board';
import type { MarkRow as Row } from '../markSheet';
import type { GradeEntry, RatingLevel } from '../records';
import { ratingForScore, readScore } from '../rules';

/**
 * The one ability the parent needs from a field, so it doesn't depend on the type of the input.
 */
export type FocusableField = { focus: () => void };

/**
 * The memo compares these props shallowly, so `student`, `scale` and the callbacks must keep their
 * identity between renders of the parent. An inline function per row would make each keystroke
 * render the whole sheet again.
 */
interface Props extends Pick<Row, 'text' | 'state'> {
  student: GradeEntry['student'];
  max: number;
  /** Only for an assessment that is marked by rating. */
  scale: readonly RatingLevel[] | undefined;
  /**
   * Blocks both ways of marking: the text field isn't editable and the level buttons are disabled.
   */
  readOnly: boolean;
  /**
   * On the last row the return key reads "done" and blurs the field. On the others it submits
   * without blurring, so the keyboard stays up while the parent moves the focus.
   */
  isLast: boolean;
  /**
   * Takes the student's id, as the other callbacks do, so that one function can serve all rows. A
   * chosen level arrives as the text of its score: a level with score 85 gives "85".
   */
  onChange: (studentId: string, text: string) => void;
  /**
   * Called on submit in the last row too, so the parent must cope with having no next student.
   */
  onNext: (studentId: string) => void;
  /**
   * Called with the field when it is mounted and with null when it goes away. A row with a scale
   * has no text field and doesn't call it.
   */
  fieldRef: (studentId: string, field: FocusableField | null) => void;
  onFocusChange: (studentId: string, hasFocus: boolean) => void;
}

/** Memoized, so that typing re-renders only one row: sections can be large, and phones slow. */
export const MarkRow = memo(function MarkRow({ student, text, state, max, scale, ...rest }: Props) {
  const { ink, ink3, line, surface, danger } = theme();
  // The level is derived from the text and not stored. The buttons below compare it by identity
  // (`one === level`), so it must be an element of `scale` itself and not a copy, or no button
  // would appear chosen. A blank mark is skipped before it is read, which leaves all levels
  // unchosen.
  const level = scale && state !== 'blank' ? ratingForScore(readScore(text), scale) : undefined;
  return (
    <View style={[styles.row, { backgroundColor: surface, borderColor: line }]} testID={`mark-row-${student.id}`}>
      <View style={styles.line}>
        <View style={styles.who}>
          <Text numberOfLines={1} style={[styles.name, font(600), { color: ink }]}>
            {student.fullName}
          </Text>
          {!!student.academicNumber && (
            <Text style={[styles.number, { color: ink3 }]}>{ltr(student.academicNumber)}</Text>
          )}
        </View>
        {!scale && <ScoreField {...rest} student={student} text={text} state={state} max={max} />}
        {level && (
          <View style={[styles.pill, { borderColor: level.color }]}>
            <Text style={[styles.pillLabel, { color: readable(level.color) }]}>{level.label}</Text>
          </View>
        )}
      </View>
      {scale && (
        <ChoiceGroup label={student.fullName} style={styles.levels}>
          {scale.map((one) => (
            <LevelButton
              key={one.key}
              level={one}
              isChosen={one === level}
              disabled={rest.readOnly}
              onPress={() => rest.onChange(student.id, String(one.score))}
              testID={`mark-${student.id}-${one.key}`}
            />
          ))}
        </ChoiceGroup>
      )}
      {state === 'invalid' && (
        <Text role="alert" style={[styles.invalid, { color: danger }]}>{`علامة غير صالحة (0–${max})`}</Text>
      )}
    </View>
  );
});

/**
 * The field is rendered only when there is no scale, so it isn't passed one.
 */
type FieldProps = Omit<Props, 'scale'>;

/**
 * The controlled input and the maximum beside it, as in "/ 20", laid out left to right within the
 * right-to-left screen. The border's colour is looked up by `state`, so a new state needs an entry
 * there.
 */
function ScoreField({
  student,
  text,
  state,
  max,
  readOnly,
  isLast,
  onChange,
  onNext,
  fieldRef,
  onFocusChange,
}: FieldProps) {
  const { id, fullName } = student;
  const { ink3, glassLine, primary, danger } = theme();
  // React calls a ref function with null and then with the field again whenever the function's
  // identity changes. Keeping it stable avoids that on each keystroke.
  const ref = useCallback((field: FocusableField | null) => fieldRef(id, field), [fieldRef, id]);
  return (
    <LeftToRight style={styles.score}>
      <TextInput
        ref={ref}
        value={text}
        onChangeText={(typed) => onChange(id, typed)}
        editable={!readOnly}
        keyboardType="numeric"
        selectTextOnFocus
        returnKeyType={isLast ? 'done' : 'next'}
        submitBehavior={isLast ? 'blurAndSubmit' : 'submit'}
        onSubmitEditing={() => onNext(id)}
        onFocus={() => onFocusChange(id, true)}
        onBlur={() => onFocusChange(id, false)}
        accessibilityLabel={`علامة ${fullName}`}
        aria-invalid={state === 'invalid' || undefined}
        testID={`mark-${id}`}
        style={[styles.input, { borderColor: { blank: glassLine, valid: primary, invalid: danger }[state] }]}
      />
      <Text style={{ color: ink3 }}>{ltr(`/ ${max}`)}</Text>
    </LeftToRight>
  );
}

interface LevelProps {
  level: RatingLevel;
  isChosen: boolean;
  disabled: boolean;
  onPress: () => void;
  testID: string;
}

/**
 * The chosen level is filled with its full colour under white text; the others have it at 8%
 * opacity under a readable shade. `press` carries `disabled`, `onPress` and `testID` through to
 * the pressable.
 */
function LevelButton({ level: { label, color }, isChosen, ...press }: LevelProps) {
  return (
    <Press
      {...press}
      role="radio"
      aria-checked={isChosen}
      style={[styles.level, { backgroundColor: isChosen ? color : alpha(color, 0.08) }]}
    >
      <Text numberOfLines={1} style={[styles.levelLabel, font(600), { color: isChosen ? '#ffffff' : readable(color) }]}>
        {label}
      </Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  row: { gap: 8, padding: 12, borderWidth: 1, borderRadius: 14 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  who: { flex: 1, minWidth: 0, gap: 2 },
  name: { fontSize: 15 },
  number: { fontSize: 12.5 },
  score: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  input: { width: 72, height: 44, borderWidth: 1.5, borderRadius: 10, fontSize: 17, textAlign: 'center' },
  pill: { paddingHorizontal: 10, paddingVertical: 2, borderWidth: 1, borderRadius: 99 },
  pillLabel: { fontSize: 12.5 },
  levels: { flexDirection: 'row', gap: 6 },
  level: { flex: 1, height: 44, alignItems: 'center', justifyContent: 'center', borderRadius: 10 },
  levelLabel: { fontSize: 13.5 },
  invalid: { fontSize: 12.5 },
});
