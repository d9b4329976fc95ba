/** @jest-environment node */
import type {
  CreatedGateDevice,
  DeviceUserMapping,
  GateEvent,
  ProvisionResult,
  ReconciliationReport,
} from '../../features/gate/records';
import { testServer } from '../testing/people';

/**
 * Has no zone, so it is read as the local time of the machine.
 */
const start = new Date('2026-10-12T10:00:00');

/**
 * Signs in as the administrator on a server whose clock stands still. Time passes only through
 * wait, so delays of minutes are tested at once and exactly.
 */
async function school() {
  const { app, signIn } = await testServer({ now: start });
  // Access lasts a day here, so that moving the clock forward does not end the session in the
  // middle of a test.
  app.state.sessions.accessSeconds = 24 * 60 * 60;
  const { call } = await signIn('admin@alnoor.test');
  const wait = (seconds: number) => app.state.clock.fix(new Date(app.state.clock.now().getTime() + seconds * 1000));
  return { app, call, signIn, wait };
}

const reader = { name: 'بوابة الملعب', protocol: 'ADMS', serialNumber: 'S-9', timezoneOffset: 3 };

test('a new reader comes online, receives links, enrols fingerprints and removes people, each after its delay', async () => {
  const { call, wait } = await school();
  // The key is split off because later answers do not contain it.
  const { apiKey, ...device } = (await call('POST', '/gate-devices', reader)).body as CreatedGateDevice;
  expect(apiKey).toHaveLength(48);
  const url = `/gate-devices/${device.id}`;
  expect(JSON.stringify((await call('GET', '/gate-devices')).body)).not.toContain(apiKey);
  const links = async () => (await call('GET', `${url}/user-map`)).body.data as DeviceUserMapping[];
  // Asks for a comparison and reads the result ten seconds later. Each call moves the clock, which
  // counts towards the delays below.
  const compare = async () => {
    await call('POST', `${url}/reconcile`);
    wait(10);
    return (await call('GET', `${url}/reconciliation`)).body as ReconciliationReport;
  };
  expect((await call('GET', `${url}/reconciliation`)).body.status).toBe('NO_QUERY_YET');

  // A repeated student and an unknown id in one request: the repetition is counted as already
  // linked, and the unknown one is reported without stopping the others.
  const subjectIds = ['student-1', 'student-2', 'student-2', 'nobody'];
  const linked = (await call('POST', `${url}/user-map/bulk`, { subjectType: 'STUDENT', subjectIds })).body;
  expect(linked as ProvisionResult).toMatchObject({ provisioned: 2, skippedAlreadyMapped: 1, notFound: ['nobody'] });
  // Ten seconds after its creation the reader has not answered yet, although the comparison is
  // already stored.
  expect((await compare()).status).toBe('PENDING');
  wait(linked.estimatedSecondsToDrain);
  // The people have reached the reader, but no finger has been enrolled at this point.
  expect(await compare()).toMatchObject({ status: 'OK', matched: [{ enrolledFingers: 0 }, { enrolledFingers: 0 }] });
  // One more minute is enough for one finger each.
  wait(60);
  const [first, second] = await links();
  expect([first!.enrolledFingers, second!.enrolledFingers]).toEqual([1, 1]);

  // The first mention disables the link, the second finds it already disabled and so counts as no
  // change.
  const body = { mapIds: [first!.id, first!.id, 'gone'], isActive: false };
  const changed = (await call('PATCH', `${url}/user-map/bulk`, body)).body;
  expect(changed).toMatchObject({ changed: 1, skippedNoChange: 1, notFound: ['gone'] });
  const deleted = (await call('DELETE', `${url}/user-map/bulk`, { mapIds: [second!.id] })).body;
  // The link was enabled when it was deleted, so it counts as still active.
  expect(deleted).toEqual({ deleted: 1, notFound: [], stillActive: 1 });
  wait(10);
  // Disabling took the first person off the reader but kept the link. Deleting removed the second
  // link but left the person on the reader. Each therefore appears on the opposite side of the
  // comparison.
  expect(await compare()).toMatchObject({
    matched: [],
    mappedNotOnDevice: [{ devicePin: first!.devicePin, isActive: false }],
    onDeviceNotMapped: [{ devicePin: second!.devicePin }],
  });
});

test('an update clears omitted fields', async () => {
  const { call } = await school();
  const { id } = (await call('POST', '/gate-devices', { ...reader, location: 'الملعب', recordCapacity: 500 })).body;
  // The serial number may be dropped here because the device becomes a smart client in the same
  // request; a reader would be refused.
  const { body } = await call('PATCH', `/gate-devices/${id}`, { name: 'بوابة الملعب', protocol: 'SMART_CLIENT' });
  expect(body).toMatchObject({ location: null, serialNumber: null, timezoneOffset: null, recordCapacity: null });
});

// The blank number is trimmed to nothing and fails as missing, while the other one already belongs
// to a device of the sample.
test.each([
  [{ ...reader, serialNumber: ' ' }, 400],
  [{ ...reader, serialNumber: 'ADMS-0001' }, 409],
])('a reader without a serial number of its own is refused', async (body, status) => {
  expect((await (await school()).call('POST', '/gate-devices', body)).status).toBe(status);
});

test('a student who hides a reading hides it only in the own log', async () => {
  const { call, signIn } = await school();
  const student = await signIn('student@alnoor.test');
  const all = (await call('GET', '/gate-events?limit=100')).body;
  const { body: me } = await student.call('GET', '/students/student-1/gate-events');
  const [event] = me.data as GateEvent[];
  // Not even the administrator may hide the reading, and below the student may not hide that of
  // another.
  expect((await call('DELETE', `/gate-events/${event!.id}`)).status).toBe(403);
  const others = all.data.find(({ id }: GateEvent) => id.includes('student-3'));
  expect((await student.call('DELETE', `/gate-events/${others.id}`)).status).toBe(403);
  expect((await student.call('DELETE', `/gate-events/${event!.id}`)).status).toBe(204);
  // The total drops by one for the student, while the office still counts the reading.
  expect((await student.call('GET', '/students/student-1/gate-events')).body.total).toBe(me.total - 1);
  expect((await call('GET', '/gate-events?limit=100')).body.total).toBe(all.total);
});

test('an unlinked number is listed as unmapped, and its readings are in no log', async () => {
  const { call } = await school();
  // The sample holds readings with this number, but no link on the device contains it.
  expect((await call('GET', '/gate-devices/gate-main/unmapped-pins')).body).toEqual(['777']);
  const { data } = (await call('GET', '/gate-events?deviceId=gate-main&limit=100')).body;
  expect(data.some(({ id }: GateEvent) => id === 'punch-unknown')).toBe(false);
});

test('a reading counts for the person with an enabled link, as an entry and an exit in turn', async () => {
  // The clock stands at 15:00, after each reading sent below, so none of them lies in the future.
  const { call, signIn } = await testServer({ now: new Date('2026-10-12T15:00:00'), controls: true });
  const admin = await signIn('admin@alnoor.test');
  const { data: links } = (await admin.call('GET', '/gate-devices/gate-main/user-map?limit=100')).body;
  const off = (links as DeviceUserMapping[]).find(({ isActive }) => !isActive)!;
  const staff = (links as DeviceUserMapping[]).find(({ subjectId }) => subjectId === 'alnoor-secretary')!;
  // Sends a reading as the device would, by number and not by person; the link decides whose it
  // is.
  const read = (pin: string, time: string) =>
    call('POST', '/__control/reading', { deviceId: 'gate-main', pin, at: `2026-10-12T${time}:00` });
  await read(staff.devicePin, '08:00');
  await read(staff.devicePin, '14:00');
  await read(off.devicePin, '08:05');
  const logOf = async (id: string) => (await admin.call('GET', `/staff-gate-events?teacherId=${id}`)).body.data;
  // The newest comes first, so the exit at 14:00 stands before the entry at 08:00.
  expect((await logOf(staff.subjectId)).map(({ type }: GateEvent) => type)).toEqual(['CHECK_OUT', 'CHECK_IN']);
  // The link exists but is disabled, so its reading at 08:05 reaches no log of that person.
  expect(await logOf(off.subjectId)).toEqual([]);
});

test('a reader that is offline gives no time estimates', async () => {
  const { call } = await school();
  const url = '/gate-devices/gate-back';
  // Null means that no time can be given, which differs from 0, where nothing is left to wait for.
  expect((await call('POST', `${url}/reconcile`)).body.estimatedSecondsUntilPulled).toBeNull();
  const link = (subjectIds: string[]) => call('POST', `${url}/user-map/bulk`, { subjectType: 'STUDENT', subjectIds });
  expect((await link(['student-1'])).body.estimatedSecondsToDrain).toBeNull();
  // The student is linked already and the other id is unknown, so no command is queued and the
  // estimate is 0 even offline.
  expect((await link(['student-1', 'nobody'])).body.estimatedSecondsToDrain).toBe(0);
  const [{ id }] = (await call('GET', `${url}/user-map`)).body.data;
  const disabled = await call('PATCH', `${url}/user-map/bulk`, { mapIds: [id], isActive: false });
  expect(disabled.body.estimatedSecondsUntilApplied).toBeNull();
});
