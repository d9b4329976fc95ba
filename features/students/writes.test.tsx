import { act, renderHook } from '@testing-library/react-native';

import { signInAs, startWithNewPhone } from '../../core/session/testing';
import { inApp } from '../../core/testing';
import { serveInstitutes } from '../../server/testing/institute';
import { useRemoveGuardianChild } from './writes';

const institutes = serveInstitutes();
startWithNewPhone();

test.each([
  ['guardian-1', 'student-1', false],
  ['guardian-2', 'student-3', true],
])('of %s, %s is taken away also when the answer got lost; the guardian goes with it: %s', async (id, child, goes) => {
  await signInAs('admin@alnoor.test');
  const { result } = renderHook(() => useRemoveGuardianChild(id), inApp);
  const remove = () => act(() => result.current.mutateAsync(child).catch((failure) => failure));

  await institutes.fault({ method: 'DELETE', path: `/guardians/${id}/students/${child}`, loseAnswer: true });
  expect(await remove()).toBeInstanceOf(Error);
  expect(await remove()).toEqual({ guardianDeleted: goes });
});
