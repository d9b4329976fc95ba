/*
 * Shows the days of the teacher given by the route and opens a sheet for the day that is pressed.
 * The period kept here drives the query. WorkLog reports the pressed day through `open`, which
 * makes it the subject of the sheet. The name from the route fills the heading until the log
 * brings the teacher's own record.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';

import { SectionLabel } from '../../../ui';
import { useSheet } from '../../../ui/overlays';
import { EditDaySheet } from '../parts/EditDaySheet';
import { PeriodFields, usePeriod } from '../parts/Period';
import { WorkLog } from '../parts/WorkLog';
import { useTeacherWorkLog } from '../queries';
import type { StaffAttendanceDay } from '../records';
import type { AttendanceAdminRoutes } from '../routes';

/** One teacher's days. The administration can override the status of each. */
export function StaffAttendanceDetailScreen({
  route,
}: NativeStackScreenProps<AttendanceAdminRoutes, 'StaffAttendanceDetail'>) {
  const { teacherId, teacherName } = route.params;
  const [period, setPeriod] = usePeriod();
  const log = useTeacherWorkLog(teacherId, period);
  // There is no subject until a day is opened, so the sheet isn't mounted before that. As
  // `opening` is its key, a new value mounts a fresh sheet, and nothing typed for one day carries
  // over to another.
  const { opening, visible, subject, open, onClose } = useSheet<StaffAttendanceDay>();
  return (
    <>
      <WorkLog
        query={log}
        header={
          <>
            <SectionLabel>{log.data?.teacher?.fullName ?? teacherName}</SectionLabel>
            <PeriodFields value={period} onChange={setPeriod} />
          </>
        }
        labels={{ present: 'حضور', late: 'تأخير', absent: 'غياب', rate: 'نسبة الدوام' }}
        showsPending
        emptyText="لا أيام مسجَّلة في هذه الفترة. الأيام التي لا حصص فيها لهذا المعلّم تُعَدّ راحةً ولا تُسجَّل."
        hint="اضغط أي يوم لتعديله إدارياً."
        onEdit={open}
      />
      {subject && (
        <EditDaySheet
          key={opening}
          visible={visible}
          day={subject}
          teacherId={teacherId}
          teacherName={teacherName}
          onClose={onClose}
        />
      )}
    </>
  );
}
