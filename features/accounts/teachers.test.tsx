/*
 * Fills the institute up to exactly 200 teachers and checks that useTeachers returns each of them
 * once, with no more requests than needed.
 */
import { renderHook, waitFor } from '@testing-library/react-native';

import { signInAs, startWithNewPhone } from '../../core/session/testing';
import { inApp } from '../../core/testing';
import { serveInstitutes } from '../../server/testing/institute';
import { createUser, listUsers } from './api';
import { useTeachers } from './teachers';

const institutes = serveInstitutes();
startWithNewPhone();

test('more teachers than a page holds are all there, without asking for an empty page', async () => {
  await signInAs('admin@alnoor.test');
  const { total } = await listUsers({ role: 'TEACHER', limit: 1 });
  // Tops up what is already there. With 3 teachers, 197 numbers follow, from +963901000000 to
  // +963901000196, all of them different.
  const phones = Array.from({ length: 200 - total }, (_, number) => `+96390${1_000_000 + number}`);
  await Promise.all(
    phones.map((phone) => createUser({ fullName: 'معلّم جديد', phone, role: 'TEACHER', isActive: true })),
  );
  const readings = async () => (await institutes.requests()).filter(({ method }) => method === 'GET').length;
  // Counted only now, because listUsers above has already sent a GET of its own.
  const before = await readings();

  // The blank is trimmed away, so this asks for all teachers.
  const { result } = renderHook(() => useTeachers(' '), inApp);
  await waitFor(() => expect(result.current.data).toHaveLength(200));
  expect(new Set(result.current.data?.map(({ id }) => id)).size).toBe(200);
  // A loop that went on until it met an empty page would send a third request.
  expect((await readings()) - before).toBe(2);
});
