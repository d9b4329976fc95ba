import { dateOf, type YmdDate } from '../../core/dates';
import type { GateSubject } from '../../features/gate/records';
import { staff } from '../caller';
import type { Institute } from '../institute';
import { latestOf } from '../students/families';
import { fingersOf, identityId } from './simulation';

/** The id that a person's links, numbers and readings are stored under: for students that of their latest enrolment. */
export const gatePersonId = (institute: Institute, personId: string) =>
  institute.students.find(personId) ? latestOf(institute, personId).id : personId;

export function passOnFingers({ gateLinks, gatePins, punches }: Institute, from: string, to: string): void {
  gateLinks.where('subjectId', from).forEach(({ id }) => gateLinks.change(id, { subjectId: to }));
  gatePins.where('personId', from).forEach(({ id }) => gatePins.change(id, { personId: to }));
  punches.where('personId', from).forEach(({ id }) => punches.change(id, { personId: to }));
}

/** Whether any gate device knew this person's fingerprint at that moment. */
export function isEnrolled(institute: Institute, personId: string, at = institute.clock.now().toISOString()): boolean {
  const { gateIdentities, gateLinks } = institute;
  return gateLinks.where('subjectId', gatePersonId(institute, personId)).some(({ deviceId, isActive, pin }) => {
    const identity = gateIdentities.find(identityId(deviceId, pin));
    return isActive && !!identity && fingersOf(identity, at) > 0;
  });
}

/** Whether the gate can count a person as absent that day: not if the fingerprint was enrolled after the day began. */
export const canBeMissed = (institute: Institute, personId: string, date: YmdDate) =>
  isEnrolled(institute, personId, dateOf(date).toISOString());

/** The person to link: a student, or an active account of a staff member. */
export function subjectOf({ accounts, students }: Institute, type: GateSubject, id: string) {
  if (type === 'STUDENT') return students.find(id);
  const account = accounts.find(id);
  return account?.isActive && staff.includes(account.role) ? account : undefined;
}

export const pinOf = (institute: Institute, personId: string): string | undefined =>
  institute.gatePins.where('personId', gatePersonId(institute, personId))[0]?.id;

/**
 * Returns the person's number, which is the same on every device. New ones come from the range for students or for
 * staff.
 */
export function givePin(institute: Institute, type: GateSubject, personId: string): string {
  const { attendanceSettings, gatePins } = institute;
  const given = pinOf(institute, personId);
  if (given) return given;
  let pin = type === 'STAFF' ? attendanceSettings.staff.staffPinRangeStart : 1;
  while (gatePins.find(String(pin))) pin += 1;
  return gatePins.add({ id: String(pin), personId }).id;
}
