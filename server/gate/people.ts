import { dateOf, type YmdDate } from '../../core/dates';
import type { GateSubject } from '../../features/gate/records';
import { staff } from '../caller';
import type { Institute } from '../institute';
import { latestOf } from '../students/families';
import { fingersOf, identityId } from './simulation';

/** Links, numbers and readings stand under a child's latest enrolment. */
export const holderOf = (institute: Institute, personId: string) =>
  institute.students.find(personId) ? latestOf(institute, personId).id : personId;

export function passOnFingers({ gateLinks, gatePins, punches }: Institute, from: string, to: string): void {
  gateLinks.where('subjectId', from).forEach(({ id }) => gateLinks.change(id, { subjectId: to }));
  gatePins.where('personId', from).forEach(({ id }) => gatePins.change(id, { personId: to }));
  punches.where('personId', from).forEach(({ id }) => punches.change(id, { personId: to }));
}

/** Whether a gate device would know this person's finger, now or at that moment. */
export function isEnrolled(institute: Institute, personId: string, at = institute.clock.now().toISOString()): boolean {
  const { gateIdentities, gateLinks } = institute;
  return gateLinks.where('subjectId', holderOf(institute, personId)).some(({ deviceId, isActive, pin }) => {
    const identity = gateIdentities.find(identityId(deviceId, pin));
    return isActive && !!identity && fingersOf(identity, at) > 0;
  });
}

/** Nobody is absent by a device that learned the finger later: whoever was taught it at ten was there at eight. */
export const canBeMissed = (institute: Institute, personId: string, date: YmdDate) =>
  isEnrolled(institute, personId, dateOf(date).toISOString());

/** Who may be linked: a student, or an account in use of someone who works here. */
export function subjectOf({ accounts, students }: Institute, type: GateSubject, id: string) {
  if (type === 'STUDENT') return students.find(id);
  const account = accounts.find(id);
  return account?.isActive && staff.includes(account.role) ? account : undefined;
}

export const pinOf = (institute: Institute, personId: string): string | undefined =>
  institute.gatePins.where('personId', holderOf(institute, personId))[0]?.id;

/** The person's number, the same on every device; a new one comes from the range of students or of staff. */
export function givePin(institute: Institute, type: GateSubject, personId: string): string {
  const { attendanceSettings, gatePins } = institute;
  const given = pinOf(institute, personId);
  if (given) return given;
  let pin = type === 'STAFF' ? attendanceSettings.staff.staffPinRangeStart : 1;
  while (gatePins.find(String(pin))) pin += 1;
  return gatePins.add({ id: String(pin), personId }).id;
}
