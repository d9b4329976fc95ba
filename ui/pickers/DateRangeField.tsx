/*
 * Edits a range of dates through quick choices or two date fields, and reports the whole range on
 * each change. The fields limit each other: the start can't be picked after the end, nor the end
 * before the start. A null end leaves that side open. The layout follows the measured width of the
 * row and not that of the screen.
 */
import { Children, type ComponentProps, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { activeQuickKey, type DateRange, type QuickRangeKey, quickRanges } from '../../core/dateRanges';
import { Chip } from '../board';
import { useLayoutSize } from '../chalk';
import { spacing } from '../charts/palette';
import { Surface } from '../student';
import { ChalkDateField } from '.';

/** In narrower rows two dates side by side would be cut off. */
const TWO_FIELDS_WIDTH = 430;

/**
 * Stands in a field whose side of the range is open.
 */
const ALL_DATES = 'كل التواريخ';

/**
 * The fields in a range have no hint or error of their own.
 */
type DateFieldProps = Omit<ComponentProps<typeof ChalkDateField>, 'hint' | 'error' | 'invalid'>;

export const DateField = ({ placeholder = '—', ...field }: DateFieldProps) => (
  <ChalkDateField placeholder={placeholder} {...field} />
);

/** Fields side by side where there is room, else one under the other. */
export function DateRangeRow({ children }: { children: ReactNode }) {
  // The size is missing until the first layout, so the fields begin one under the other.
  const [size, measured] = useLayoutSize();
  // A row of 430 puts the fields side by side, one of 429 stacks them.
  const isWide = !!size && size.w >= TWO_FIELDS_WIDTH;
  return (
    <View {...measured} style={isWide ? styles.row : styles.column}>
      {Children.map(children, (child) => (
        <View style={isWide && styles.cell}>{child}</View>
      ))}
    </View>
  );
}

interface Props extends DateRange {
  /** `quick` is the key of the quick range that was tapped, and null for dates picked by hand. */
  onChange: (range: DateRange, quick: QuickRangeKey | null) => void;
  hideQuick?: boolean;
}

export function DateRangeField({ fromDate, toDate, onChange, hideQuick }: Props) {
  // Worked out from the dates and not remembered from the tap, so the marked chip follows the
  // range even when the parent changes it.
  const active = activeQuickKey({ fromDate, toDate });
  // Replaces one end and keeps the other: `{ toDate: null }` opens the end and leaves `fromDate`
  // alone. The null at the end tells the caller that no quick range was tapped.
  const pick = (end: Partial<DateRange>) => onChange({ fromDate, toDate, ...end }, null);
  return (
    <Surface style={styles.card}>
      {!hideQuick && (
        <View style={styles.chips}>
          {quickRanges().map(({ key, label, ...range }) => (
            <Chip key={key} label={label} active={key === active} onPress={() => onChange(range, key)} />
          ))}
        </View>
      )}
      <DateRangeRow>
        <DateField
          label="من تاريخ"
          value={fromDate}
          maxYMD={toDate}
          placeholder={ALL_DATES}
          onChange={(day) => pick({ fromDate: day })}
          onClear={() => pick({ fromDate: null })}
          testID="range-from"
        />
        <DateField
          label="إلى تاريخ"
          value={toDate}
          minYMD={fromDate}
          placeholder={ALL_DATES}
          onChange={(day) => pick({ toDate: day })}
          onClear={() => pick({ toDate: null })}
          testID="range-to"
        />
      </DateRangeRow>
    </Surface>
  );
}

const styles = StyleSheet.create({
  card: { gap: spacing.sm },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
  row: { flexDirection: 'row', gap: spacing.md },
  column: { gap: spacing.sm },
  cell: { flex: 1, minWidth: 0 },
});
