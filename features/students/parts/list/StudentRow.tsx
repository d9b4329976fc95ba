/*
 * Shows one student as a row with a name, a line of details and a status tag. `selected` sets the
 * mode: undefined gives an avatar, a boolean gives a checkbox. Both handlers receive the whole
 * item, so a parent can pass the same functions to all rows, which the memo needs in order to skip
 * unchanged ones.
 */
import { memo } from 'react';

import { ltr } from '../../../../core/text/arabic';
import { useIsNarrow } from '../../../../core/useIsNarrow';
import { Avatar, GroupItem, type IconName, type KitTone, Row, SelectionCheckbox, Tag } from '../../../../ui';
import type { AttendanceStatus } from '../../../attendance/records';
import type { AdminStudentRow } from '../../records';
import { STATUS_META } from '../../labels';

interface Props {
  item: AdminStudentRow;
  /** Undefined unless students are being selected. */
  selected?: boolean;
  onPress: (student: AdminStudentRow) => void;
  onLongPress?: (student: AdminStudentRow) => void;
}

/**
 * Being a `Record`, it doesn't compile unless each attendance status has an entry.
 */
const ATTENDANCE: Record<AttendanceStatus, { label: string; tone: KitTone; icon?: IconName }> = {
  PRESENT: { label: 'حاضر', tone: 'ok', icon: 'check' },
  LATE: { label: 'متأخر', tone: 'warn', icon: 'clock' },
  ABSENT: { label: 'غائب', tone: 'bad', icon: 'x' },
  EXCUSED: { label: 'بعذر', tone: 'neutral' },
};

/** Memoized, so that typing and selecting re-render only the rows that change. */
export const StudentRow = memo(function StudentRow({ item, selected, onPress, onLongPress }: Props) {
  const { id, fullName, academicNumber, status, section, primaryGuardianName } = item;
  // The name of the `Row` prop that receives the tag, used as a computed key below.
  const place = useIsNarrow() ? 'extra' : 'trailing';
  // Missing parts are filtered out before joining, so a student without a section or guardian gets
  // just the number, with no stray dots.
  const details = [
    section?.grade?.name,
    section?.name,
    ltr(academicNumber),
    primaryGuardianName && `ولي الأمر: ${primaryGuardianName}`,
  ];
  return (
    <GroupItem index={0} count={1}>
      <Row
        leading={
          selected === undefined ? (
            <Avatar name={fullName} tone={status === 'ACTIVE' ? 'pri' : 'acc'} />
          ) : (
            <SelectionCheckbox checked={selected} />
          )
        }
        title={fullName}
        subtitle={details.filter(Boolean).join(' · ')}
        {...{ [place]: <StatusTag {...item} /> }}
        checked={selected}
        onPress={() => onPress(item)}
        onLongPress={onLongPress && (() => onLongPress(item))}
        testID={`student-${id}`}
      />
    </GroupItem>
  );
});

function StatusTag({ status, todayStatus }: AdminStudentRow) {
  // Today's attendance matters only for active students; the others show their status instead.
  if (status !== 'ACTIVE') return <Tag label={STATUS_META[status].label} />;
  return todayStatus ? <Tag {...ATTENDANCE[todayStatus]} /> : <Tag label="لم يُسجَّل" />;
}
