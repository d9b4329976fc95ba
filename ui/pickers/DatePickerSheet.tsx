/*
 * Puts the calendar into a bottom sheet, with buttons to clear the date and to jump to today.
 * Today's button goes through the same `onPick` as a tapped day, and is left out when today lies
 * outside the limits. The clear button needs both a handler and a value.
 */
import { todayYMD, type YmdDate } from '../../core/dates';
import { playEraser } from '../../core/http/eraser';
import { ButtonRow, DButton } from '../board';
import { BottomSheet } from '../overlays';
import { Calendar } from './Calendar';
import { isOutOfRange, type DateLimits } from './calendarDays';

interface Props extends DateLimits {
  visible: boolean;
  title?: string;
  value?: string | null;
  onClose: () => void;
  /** The sheet stays open until the caller hides it. */
  onPick: (day: YmdDate) => void;
  onClear?: () => void;
}

export function DatePickerSheet(props: Props) {
  const { visible, title = 'اختر التاريخ', value, onClose, onPick, onClear, ...range } = props;
  const today = todayYMD();
  // Unlike a pick, clearing closes the sheet from here, so `onClear` has only the value to deal
  // with.
  const clear = () => {
    onClear?.();
    onClose();
    playEraser();
  };
  return (
    <BottomSheet
      visible={visible}
      title={title}
      onClose={onClose}
      testID="date-picker"
      footer={
        <ButtonRow>
          {onClear && !!value && <DButton label="مسح" variant="ghost" onPress={clear} />}
          {!isOutOfRange(today, range) && (
            <DButton label="اليوم" variant="soft" icon="calendar" onPress={() => onPick(today)} testID="cal-today" />
          )}
        </ButtonRow>
      }
    >
      <Calendar value={value} onPick={onPick} {...range} />
    </BottomSheet>
  );
}
