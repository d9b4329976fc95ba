/*
 * Serves the gate logs to the office and to a student's own people, hides single readings from an
 * account's view, and removes a student's fingerprint from the gate devices. Both office logs go
 * through logOf, which filters and sorts the shared punches, and shownEvent then turns each record
 * into what the client sees. Hiding adds a marker to hiddenReadings and leaves the punch alone, so
 * other accounts still see the reading. Access is checked before a student's readings are returned
 * or hidden.
 */
import { z } from 'zod';
import type { FingerprintRemovalResult, GateEvent } from '../../features/gate/records';
import { requireStudent } from '../access';
import type { Api } from '../api';
import { punchesOf, withoutFuture } from '../attendance/readings';
import type { PunchRecord } from '../attendance/records';
import { audit } from '../audit';
import { type Caller, everyone, office } from '../caller';
import type { Institute } from '../institute';
import { pageOf, pageQuery } from '../paging';
import { dateText } from '../parse';
import { forbidden } from '../refusal';
import { distinctNameOf } from '../students/families';
import { studentsIn } from '../students/places';
import { GATE_MODULE } from './deviceRoutes';
import { gatePersonId } from './people';
import { identityId, queueCommand } from './simulation';

const logQuery = pageQuery.extend({
  deviceId: z.string().optional(),
  type: z.enum(['CHECK_IN', 'CHECK_OUT']).optional(),
  fromDate: dateText().optional(),
  toDate: dateText().optional(),
});
type LogQuery = z.output<typeof logQuery>;

/** The logs show the same readings that attendance is derived from. */
export function gateLogRoutes(api: Api): void {
  const studentQuery = logQuery.extend({ sectionId: z.string().optional() });
  api.get('/gate-events', { for: office, query: studentQuery }, (caller, { query }) => {
    const { institute } = caller;
    const { students } = institute;
    const { sectionId } = query;
    // Readings are stored under the id of a student's latest enrolment, so the section's ids are
    // translated before they are compared. Without a sectionId this stays falsy and readings of
    // all students pass.
    const ofSection =
      sectionId && new Set(studentsIn(institute, sectionId).map(({ id }) => gatePersonId(institute, id)));
    const isAsked = ({ personId }: PunchRecord) =>
      !!students.find(personId) && (!ofSection || ofSection.has(personId!));
    // The non-null assertions on personId below hold because isAsked has already found a student
    // with that id.
    return pageOf(logOf(caller, query, isAsked), query, (reading): GateEvent => {
      const fullName = distinctNameOf(institute, students.get(reading.personId!));
      return { ...shownEvent(institute, reading), student: { fullName } };
    });
  });

  const staffQuery = logQuery.extend({ teacherId: z.string().optional() });
  api.get('/staff-gate-events', { for: office, query: staffQuery }, (caller, { query }) => {
    const { accounts } = caller.institute;
    const { teacherId } = query;
    // Account ids need no translation here: gatePersonId changes only the ids of students.
    const isAsked = ({ personId }: PunchRecord) => !!accounts.find(personId) && (!teacherId || personId === teacherId);
    return pageOf(logOf(caller, query, isAsked), query, (reading): GateEvent => {
      const { fullName } = accounts.get(reading.personId!);
      return { ...shownEvent(caller.institute, reading), teacher: { fullName } };
    });
  });

  api.get('/students/:id/gate-events', { for: everyone, query: pageQuery }, (caller, { id, query }) => {
    // The route is open to every role, so this check has to come before any reading is fetched.
    requireStudent(caller, id);
    // This list doesn't go through logOf, so it has to drop the hidden readings itself.
    const readings = punchesOf(caller.institute, id).filter(isShownTo(caller));
    return pageOf(readings, query, (reading) => shownEvent(caller.institute, reading));
  });

  for (const path of ['/gate-events/:id', '/staff-gate-events/:id'] as const) {
    api.delete(path, { for: ['SECRETARY', 'STUDENT', 'GUARDIAN'] }, (caller, { id }) => {
      const { account, institute } = caller;
      const { personId } = institute.punches.get(id);
      // A secretary may hide any reading. Students and guardians may hide only a student's
      // reading, and only if requireStudent accepts them for that student.
      if (account.role !== 'SECRETARY') {
        if (!institute.students.find(personId)) throw forbidden();
        requireStudent(caller, personId!);
      }
      const hidden = hiddenId(caller, id);
      // Hiding a reading twice succeeds without a second marker or a second audit entry.
      if (institute.hiddenReadings.find(hidden)) return;
      institute.hiddenReadings.add({ id: hidden, accountId: account.id });
      audit(caller, GATE_MODULE, 'إخفاء حدث', { details: { id } });
    });
  }

  api.delete('/students/:id/fingerprint-template', { for: office }, (caller, { id }): FingerprintRemovalResult => {
    const { gateDevices, gateIdentities, gateLinks, students } = caller.institute;
    const { fullName } = students.get(id);
    const active = gateDevices.where('status', 'ACTIVE');
    const activeIds = new Set(active.map((device) => device.id));
    // The links, like the readings, are found by the latest enrolment. Disabled links are included
    // too, but devices that aren't active are skipped and keep their fingerprint data.
    for (const { deviceId, pin } of gateLinks.where('subjectId', gatePersonId(caller.institute, id))) {
      if (!activeIds.has(deviceId)) continue;
      queueCommand(caller.institute, deviceId);
      // With fingerFrom null, fingersOf gives 0, so isEnrolled no longer counts this device. The
      // person stays known on the device, because knownFrom and goneFrom don't change.
      gateIdentities.change(identityId(deviceId, pin), { fingerFrom: null });
    }
    audit(caller, GATE_MODULE, 'حذف بصمة', { details: { id, fullName } });
    return { message: 'أُرسل أمر حذف البصمة إلى الأجهزة.', devicesNotified: active.length };
  });
}

/**
 * Joins both ids so that one reading can be hidden by several accounts independently, for example
 * "alnoor-secretary/punch-unknown".
 */
const hiddenId = ({ account }: Caller, readingId: string) => `${account.id}/${readingId}`;

const isShownTo = (caller: Caller) => (reading: PunchRecord) =>
  !caller.institute.hiddenReadings.find(hiddenId(caller, reading.id));

/** The matching readings, newest first. */
function logOf(caller: Caller, query: LogQuery, isAsked: (reading: PunchRecord) => boolean): PunchRecord[] {
  const { institute } = caller;
  const { deviceId, fromDate, toDate, type } = query;
  const readings = deviceId ? institute.punches.where('deviceId', deviceId) : institute.punches.all();
  const isShown = isShownTo(caller);
  // Both dates are inclusive: the same fromDate and toDate select that single day. The filter also
  // makes a new array, so the sort can't reorder the stored punches. Readings of the same moment
  // keep their relative order.
  return withoutFuture(institute, readings)
    .filter(
      (reading) =>
        (!type || reading.type === type) &&
        (!fromDate || reading.date >= fromDate) &&
        (!toDate || reading.date <= toDate) &&
        isAsked(reading) &&
        isShown(reading),
    )
    .sort((a, b) => (a.at < b.at ? 1 : a.at > b.at ? -1 : 0));
}

/**
 * A reading can outlive its device, so a missing device gets a placeholder name and the log still
 * loads.
 */
const shownEvent = ({ gateDevices }: Institute, { id, type, at, deviceId }: PunchRecord): GateEvent => ({
  id,
  type,
  timestamp: at,
  gateDevice: { name: gateDevices.find(deviceId)?.name ?? 'جهاز محذوف' },
});
