/*
 * Holds the queries and writes for attendance in lessons, at the gate and of staff, together with
 * their cache keys. A read stores its result under a key built from its filter. A write names the
 * keys to refresh in `refreshes`, and in `shows` puts what was saved into the cached data, so both
 * must build their keys with the same functions as the reads. The keys go from general to
 * specific, because TanStack Query matches by prefix: a short key reaches all the longer ones that
 * begin with it.
 */
import { type QueryClient, type QueryKey, useMutationState, useQuery } from '@tanstack/react-query';

import { showAnswer } from '../../core/writes/cachedRecords';
import { cacheRoots } from '../../core/writes/cacheRoots';
import { dayOf, type YmdDate } from '../../core/dates';
import { type RecordKind, useChange, useCreation, useCurrent, useRemoval } from '../../core/writes/recordWrites';
import { useWrite } from '../../core/writes/useWrite';
import {
  confirmDailyAttendance,
  confirmStaffAttendance,
  createAttendancePolicy,
  type DailyFilter,
  type DateSpan,
  deleteAttendancePolicy,
  deriveDailyAttendance,
  deriveStaffAttendance,
  fetchAttendancePolicies,
  fetchDailyAttendanceList,
  fetchDailyAttendanceRoster,
  fetchMyWorkLog,
  fetchSessionAttendance,
  fetchSessionAttendanceSettings,
  fetchStaffAttendanceList,
  fetchStaffAttendanceSettings,
  fetchTeacherWorkLog,
  type LessonFilter,
  type RosterFilter,
  type StaffFilter,
  submitAttendanceBulk,
  updateAttendancePolicy,
  updateSessionAttendanceSettings,
  updateStaffAttendanceSettings,
} from './api';
import type {
  AttendancePolicy,
  DailyRosterRow,
  NewPolicyBody,
  SessionAttendance,
  SessionAttendanceRecord,
  StaffAttendanceSettings,
  StaffSettingsBody,
  StaffWorkLog,
} from './records';

const POLL_MS = 60_000;

/**
 * `sessions` is a prefix of each `session` key but not of `sessionSettings`, since key parts are
 * compared whole: 'session' does not match 'session-settings'.
 */
export const m5Keys = {
  sessions: ['m5', 'session'],
  session: (classScheduleId: string, date: YmdDate) => ['m5', 'session', classScheduleId, date],
  sessionSettings: ['m5', 'session-settings'],
};

export const gateDailyAttendanceKeys = {
  rosters: ['m5', 'gate-daily-roster'],
  roster: (sectionId: string, date: YmdDate) => ['m5', 'gate-daily-roster', sectionId, date],
  lists: ['m5', 'gate-daily-list'],
  // Leaves out `conflictsOnly`, and so matches both the full list and the one with conflicts only.
  listsOf: (sectionId: string, date: YmdDate) => ['m5', 'gate-daily-list', sectionId, date],
  // An empty `sectionId` stands for the whole school.
  list: (sectionId: string, date: YmdDate, conflictsOnly: boolean) => [
    'm5',
    'gate-daily-list',
    sectionId,
    date,
    conflictsOnly,
  ],
};

export const attendancePolicyKeys = {
  all: ['m5', 'attendance-policy'],
  ofGrade: (gradeId: string) => ['m5', 'attendance-policy', gradeId],
};

/**
 * `all` is a prefix of the settings key too, so a refresh of everything also fetches the settings
 * again.
 */
export const staffAttendanceKeys = {
  all: ['m5', 'staff-attendance'],
  // A missing teacher becomes an empty string, which gives the list of all teachers a definite key
  // of its own.
  list: ({ teacherId = '', fromDate, toDate, conflictsOnly }: StaffFilter) => [
    'm5',
    'staff-attendance',
    'list',
    teacherId,
    fromDate,
    toDate,
    conflictsOnly,
  ],
  mine: ({ fromDate, toDate }: DateSpan) => ['m5', 'staff-attendance', 'mine', fromDate, toDate],
  teacher: (teacherId: string, { fromDate, toDate }: DateSpan) => [
    'm5',
    'staff-attendance',
    'teacher',
    teacherId,
    fromDate,
    toDate,
  ],
  settings: ['m5', 'staff-attendance', 'settings'],
};

/** Edits a cached value, if there is one. */
const edit = <Data>(cache: QueryClient, key: QueryKey, change: (data: Data) => Data) =>
  void cache.setQueryData<Data>(key, (data) => data && change(data));

/** Polled every minute while the lesson is running. */
export const useSessionAttendance = (lesson: LessonFilter) =>
  useQuery({
    queryKey: m5Keys.session(lesson.classScheduleId, lesson.date),
    queryFn: () => fetchSessionAttendance(lesson),
    // Gives false in any other state and before the first answer, which turns polling off. A
    // lesson that has not started is therefore not polled until some other fetch finds it running.
    refetchInterval: ({ state }) => state.data?.state === 'ONGOING' && POLL_MS,
  });

export const useMarkAttendanceBulk = (owner: string, about: string) =>
  useWrite(submitAttendanceBulk, {
    owner,
    about,
    // Marking three students gives four keys: the lesson, and the attendance summary of each
    // student.
    refreshes: ({ classScheduleId, date, records }) => [
      m5Keys.session(classScheduleId, date),
      ...records.map(({ studentId }) => [...cacheRoots.attendanceSummaries, studentId]),
    ],
    shows: (cache, _, { classScheduleId, date, records }) => {
      const sent = new Map(records.map((record) => [record.studentId, record]));
      // Rows that were not sent stay as they are. A sent row takes over the reason even when it is
      // undefined, so changing EXCUSED to PRESENT also clears the old reason. `deviceStatus` is
      // kept, which lets the row still show that it differs from the device.
      const saved = (row: SessionAttendanceRecord): SessionAttendanceRecord => {
        const record = sent.get(row.studentId);
        return record ? { ...row, status: record.status, excuseReason: record.excuseReason, source: 'MANUAL' } : row;
      };
      // Does nothing if this lesson is not in the cache. Its records may also be null, hence the
      // optional call.
      edit<SessionAttendance>(cache, m5Keys.session(classScheduleId, date), (lesson) => ({
        ...lesson,
        records: lesson.records?.map(saved),
      }));
    },
  });

export const useSessionAttendanceSettings = () =>
  useQuery({ queryKey: m5Keys.sessionSettings, queryFn: fetchSessionAttendanceSettings });

/**
 * The cached lessons are refreshed as well, because they carry the late tolerance that is being
 * changed.
 */
export const useUpdateSessionAttendanceSettings = () =>
  useWrite(updateSessionAttendanceSettings, {
    refreshes: [m5Keys.sessionSettings, m5Keys.sessions],
    shows: (cache, _, sent) => cache.setQueryData(m5Keys.sessionSettings, sent),
  });

/**
 * Nothing is fetched as long as the section id is empty.
 */
export const useDailyAttendanceRoster = (filter: RosterFilter) =>
  useQuery({
    queryKey: gateDailyAttendanceKeys.roster(filter.sectionId, filter.date),
    queryFn: () => fetchDailyAttendanceRoster(filter),
    enabled: !!filter.sectionId,
  });

export const useConfirmDailyAttendance = (owner: string, about: string) =>
  useWrite(confirmDailyAttendance, {
    owner,
    about,
    refreshes: ({ sectionId, date }) => [
      gateDailyAttendanceKeys.roster(sectionId, date),
      gateDailyAttendanceKeys.listsOf(sectionId, date),
    ],
    // Confirming settles the day, so the conflict mark goes away at once. The gate's own status
    // stays in the row next to the final one.
    shows: (cache, _, { sectionId, date, records }) => {
      const sent = new Map(records.map((record) => [record.studentId, record]));
      edit<DailyRosterRow[]>(cache, gateDailyAttendanceKeys.roster(sectionId, date), (rows) =>
        rows.map((row) => {
          const record = sent.get(row.studentId);
          return record
            ? { ...row, finalStatus: record.status, excuseReason: record.excuseReason, hasConflict: false }
            : row;
        }),
      );
    },
  });

/** Without a section: the whole school. */
export const useDailyAttendanceList = (filter: DailyFilter) =>
  useQuery({
    queryKey: gateDailyAttendanceKeys.list(filter.sectionId ?? '', filter.date, filter.conflictsOnly),
    queryFn: () => fetchDailyAttendanceList(filter),
  });

/**
 * Names no section or date, and so refreshes the rosters and lists of all of them.
 */
export const useDeriveDailyAttendance = () =>
  useWrite(deriveDailyAttendance, {
    refreshes: [gateDailyAttendanceKeys.rosters, gateDailyAttendanceKeys.lists],
  });

/** The policies of the grade and of its sections. */
export const useAttendancePolicies = (gradeId: string) => useQuery(policiesOf({ gradeId }));

/**
 * Shared by the hook above and by `policies`. It has to be declared before `policies`, which reads
 * it as soon as the module loads.
 */
const policiesOf = ({ gradeId }: { gradeId: string }) => ({
  queryKey: attendancePolicyKeys.ofGrade(gradeId),
  queryFn: () => fetchAttendancePolicies(gradeId),
});

const policies: RecordKind<AttendancePolicy, NewPolicyBody> = {
  lists: attendancePolicyKeys.all,
  create: createAttendancePolicy,
  // A missing day would read as "unchanged", and a policy stays with its grade and section.
  update: (id, { gradeId: _grade, sectionId: _section, dayOfWeek = null, ...hours }) =>
    updateAttendancePolicy(id, { ...hours, dayOfWeek }),
  remove: deleteAttendancePolicy,
  listOf: policiesOf,
  // Not by the tolerances: the server fills in those that were left blank.
  sameBy: ['gradeId', 'sectionId', 'dayOfWeek', 'startTime', 'endTime', 'isSchoolDay'],
};

/**
 * The policies are fetched by the grade of the opened one, since they are read a grade at a time.
 */
export const useCurrentAttendancePolicy = (opened?: AttendancePolicy) =>
  useCurrent(policies.lists, opened, ({ gradeId }) => fetchAttendancePolicies(gradeId));
export const useCreateAttendancePolicy = () => useCreation(policies);
export const useUpdateAttendancePolicy = () => useChange(policies);
export const useDeleteAttendancePolicy = () => useRemoval(policies);

export const useStaffAttendanceList = (filter: StaffFilter) =>
  useQuery({ queryKey: staffAttendanceKeys.list(filter), queryFn: () => fetchStaffAttendanceList(filter) });

export const useMyWorkLog = (span: DateSpan) =>
  useQuery({ queryKey: staffAttendanceKeys.mine(span), queryFn: () => fetchMyWorkLog(span) });

export const useTeacherWorkLog = (teacherId: string, span: DateSpan) =>
  useQuery({
    queryKey: staffAttendanceKeys.teacher(teacherId, span),
    queryFn: () => fetchTeacherWorkLog(teacherId, span),
  });

export const useConfirmStaffAttendance = (about?: string) =>
  useWrite(confirmStaffAttendance, {
    about,
    refreshes: [staffAttendanceKeys.all],
    // In staff days `hasConflict` means that the administration has overridden the status, so
    // confirming sets it, whereas confirming a student's day clears it.
    shows: (cache, _, { date, records }) => {
      const sent = new Map(records.map((record) => [record.teacherId, record]));
      const show = (log: StaffWorkLog): StaffWorkLog => ({
        ...log,
        data: log.data.map((day) => {
          // A log can hold many days of the same teacher, so the date must match as well as the
          // teacher. Confirming one day of a month changes that day and leaves the others alone.
          const record = dayOf(day.date) === date && sent.get(day.teacherId);
          return record ? { ...day, finalStatus: record.status, note: record.note, hasConflict: true } : day;
        }),
      });
      // The prefix also finds the settings, which have no `data` field and are skipped. The
      // summary of a log is not recalculated here; its totals change only with the refresh.
      for (const [key, cached] of cache.getQueriesData<object>({ queryKey: staffAttendanceKeys.all })) {
        if (cached && 'data' in cached) edit(cache, key, show);
      }
    },
  });

export const useDeriveStaffAttendance = () => useWrite(deriveStaffAttendance, { refreshes: [staffAttendanceKeys.all] });

/** With what is still being sent: the form sends all settings, and the old values would replace the new ones. */
export function useStaffAttendanceSettings() {
  // Finds the writes by the mutation key that `useUpdateStaffAttendanceSettings` sets. Without the
  // same key there, nothing would be merged.
  const pending = useMutationState({
    filters: { mutationKey: staffAttendanceKeys.settings, status: 'pending' },
    select: ({ state }) => state.variables as StaffSettingsBody,
  });
  return useQuery({
    queryKey: staffAttendanceKeys.settings,
    queryFn: fetchStaffAttendanceSettings,
    // Merges into a new object, so the cached settings are not altered. Later writes win: with a
    // stored tolerance of 10 and pending ones of 15 and then 20, the form sees 20. Hours that a
    // write leaves out keep their stored value, but a field present as undefined would overwrite
    // it.
    select: (stored): StaffAttendanceSettings => Object.assign({}, stored, ...pending),
  });
}

export const useUpdateStaffAttendanceSettings = () =>
  useWrite(updateStaffAttendanceSettings, {
    mutationKey: staffAttendanceKeys.settings,
    refreshes: [staffAttendanceKeys.all],
    shows: showAnswer(staffAttendanceKeys.settings),
  });
