/*
 * Fills two sample institutes with gate devices, linked people and a few unusual cases. For each
 * one the devices are added first, then addLink gives each chosen person a number, a link and a
 * matching identity on the first device. Times are counted back from the institute's clock, so the
 * data stays equally old whatever the clock shows.
 */
import type { GateSubject } from '../../features/gate/records';
import { addPunch } from '../attendance/readings';
import { GATE } from '../attendance/sampleReadings';
import type { Feature, Institute } from '../institute';
import { givePin } from './people';
import type { GateDeviceRecord } from './records';
import { identityId } from './simulation';

const DAY_MS = 24 * 60 * 60 * 1000;

export const samples: Feature['samples'] = {
  alnoor: (alnoor) => {
    const { accounts, clock, students } = alnoor;
    addDevice(alnoor, { id: GATE, name: 'البوابة الرئيسية', location: 'المدخل الأمامي', recordCapacity: 5000 });
    // The null replaces the default of addDevice, so this device is offline and queueCommand
    // returns null for it.
    addDevice(alnoor, { id: 'gate-back', name: 'البوابة الخلفية', serialNumber: 'ADMS-0002', onlineFrom: null });
    addDevice(alnoor, {
      id: 'gate-client',
      name: 'حاسوب الاستقبال',
      location: 'الاستقبال',
      protocol: 'SMART_CLIENT',
      serialNumber: null,
    });
    // The second student and the second teacher are on no device.
    const known = students.where('academicYearId', 'alnoor-year-current').filter(({ id }) => id !== 'student-2');
    // Numbers are given in the order of these calls, for students from 1 upwards, so changing the
    // order changes who has which number.
    known.forEach((student) => addLink(alnoor, 'STUDENT', student));
    ['alnoor-teacher', 'alnoor-teacher-03'].forEach((id) => addLink(alnoor, 'STAFF', accounts.get(id)));
    // The device knows the secretary but has no fingerprint, so isEnrolled is false and the gate
    // can't count this person as absent.
    addLink(alnoor, 'STAFF', accounts.get('alnoor-secretary'), { hasFinger: false });
    addLink(alnoor, 'STAFF', accounts.get('alnoor-accountant'), { isActive: false });
    const at = new Date(clock.now().getTime() - DAY_MS).toISOString();
    // A reading with a number but no person, in the form that readFinger stores when no enabled
    // link matches.
    addPunch(alnoor, { id: 'punch-unknown', personId: null, pin: '777', type: 'CHECK_IN', at, deviceId: GATE });
  },

  manara: (manara) => {
    const { accounts, clock, gateDevices, gateIdentities, gateLinks, students } = manara;
    addDevice(manara, { id: GATE, name: 'البوابة 1', recordCapacity: 40_000 });
    for (let number = 2; number <= 24; number += 1) {
      const serialNumber = `ADMS-${String(number).padStart(4, '0')}`;
      // Numbers divisible by 5 are offline: 5, 10, 15 and 20.
      const onlineFrom = number % 5 ? aMonthAgo(manara) : null;
      addDevice(manara, { id: `gate-${number}`, name: `البوابة ${number}`, serialNumber, onlineFrom });
    }
    const pupils = students.all().filter(({ sectionId, status }) => sectionId && status === 'ACTIVE');
    pupils.forEach((student) => addLink(manara, 'STUDENT', student));
    accounts.where('role', 'TEACHER').forEach((teacher) => addLink(manara, 'STAFF', teacher));
    // The device doesn't know some linked people yet, and still knows some whose link was deleted.
    const others = students.all().filter(({ sectionId, status }) => !sectionId || status !== 'ACTIVE');
    // These are exactly the students left out above, so nobody is linked twice. Index 1 loses its
    // link but stays known to the device; index 2 keeps an enabled link that the device doesn't
    // know; index 0 has a disabled link and is unknown there too.
    others.slice(0, 30).forEach((student, index) => {
      addLink(manara, 'STUDENT', student, { isActive: index % 3 > 0 });
      const [link] = gateLinks.where('subjectId', student.id);
      if (index % 2) gateLinks.remove(link!.id);
      else gateIdentities.change(identityId(GATE, link!.pin), { knownFrom: null, goneFrom: null, fingerFrom: null });
    });
    const askedAt = new Date(clock.now().getTime() - DAY_MS).toISOString();
    // Answered at the moment it was requested, so the sample starts with a finished comparison.
    gateDevices.change(GATE, { comparisons: [{ askedAt, answersAt: askedAt }] });
  },
};

/**
 * Gives the moment 60 days before the institute's clock.
 */
const aMonthAgo = ({ clock }: Institute) => new Date(clock.now().getTime() - 60 * DAY_MS).toISOString();

function addDevice(
  institute: Institute,
  device: Partial<GateDeviceRecord> & Pick<GateDeviceRecord, 'id' | 'name'>,
): void {
  // The given fields are spread last, so they win over the defaults, even when they are null.
  institute.gateDevices.add({
    location: null,
    protocol: 'ADMS',
    serialNumber: 'ADMS-0001',
    defaultDirection: 'AUTO',
    timezoneOffset: 3,
    recordCapacity: null,
    status: 'ACTIVE',
    lastSyncAt: null,
    keyHash: null,
    onlineFrom: aMonthAgo(institute),
    lastFetch: { at: 0, commands: 0 },
    comparisons: [],
    ...device,
  });
}

/** Links a person to the first device. */
function addLink(
  institute: Institute,
  subjectType: GateSubject,
  { id, fullName }: { id: string; fullName: string },
  { hasFinger = true, isActive = true } = {},
): void {
  // The link and the identity must share this number, because isEnrolled gets from one to the
  // other through identityId.
  const pin = givePin(institute, subjectType, id);
  const since = aMonthAgo(institute);
  institute.gateLinks.add({ id: `gate-link-${id}`, deviceId: GATE, pin, subjectType, subjectId: id, isActive });
  // A disabled link gets an identity that left the device one day after it became known.
  institute.gateIdentities.add({
    id: identityId(GATE, pin),
    deviceId: GATE,
    pin,
    name: fullName,
    knownFrom: since,
    goneFrom: isActive ? null : new Date(Date.parse(since) + DAY_MS).toISOString(),
    fingerFrom: hasFinger ? since : null,
  });
}
