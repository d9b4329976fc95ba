/*
 * Renders the academic query hooks against the institutes that serveInstitutes provides and checks
 * which records they show and what a write leaves in the cache. The viewed year decides the query
 * key of the sections, so changing it or the signed-in account changes the list. The creation
 * tests first wait for a loaded list, save one record, and then look for it in the cache or in the
 * choices of another feature.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';

import { changeReplies } from '../../core/http/testing';
import { queryClient } from '../../core/queryClient';
import { signInAs, startWithNewPhone } from '../../core/session/testing';
import { inApp } from '../../core/testing';
import { serveInstitutes } from '../../server/testing/institute';
import { fetchAcademicYears, fetchGrades, fetchSections, fetchSubjects, fetchTeachingAssignments } from './api';
import { m2Keys, useCreateSection, useCreateSubject, useSections, useSubjects } from './queries';
import { useSectionOptions } from './sectionOptions';
import { useSetViewedYear, useViewedYear } from './viewedYear';

serveInstitutes();
startWithNewPhone();
// The tests that sign nobody in themselves read as this admin.
beforeEach(() => signInAs('admin@alnoor.test'));

test('sections follow the viewed year, which counts as none in another institute', async () => {
  const { result } = renderHook(
    () => ({ sections: useSections(), viewed: useViewedYear(), view: useSetViewedYear() }),
    inApp,
  );
  // Undefined until the first list arrives, which makes waitFor try again instead of failing on
  // missing data.
  const shown = () => result.current.sections.data?.map(({ id }) => id);
  // The query hands on what fetchSections returns without sorting it, so ninth-b may stand before
  // ninth-a.
  await waitFor(() => expect(shown()).toEqual(['ninth-b', 'ninth-a', 'scientific-a']));

  // The last part of the query key changes from "active" to "alnoor-year-last", so the list is
  // fetched as a separate cache entry.
  act(() => result.current.view({ id: 'alnoor-year-last', name: 'last' }));
  await waitFor(() => expect(shown()).toEqual(['last-ninth-a', 'last-scientific-a']));

  await act(() => signInAs('admin@amal.test'));
  expect(result.current.viewed).toBeNull();
  // Another account of the first institute gets the choice back: it belongs to the institute, not
  // to the user who made it.
  await act(() => signInAs('admin2@alnoor.test'));
  expect(result.current.viewed?.id).toBe('alnoor-year-last');
  // The choice outlives a change of account, so it is cleared before the test ends.
  act(() => result.current.view(null));
});

test('a missing list is a failure, unless servers may leave it out', async () => {
  // The replies still succeed, but their data holds only a total and no list.
  changeReplies((reply) => ({ ...reply, data: { total: 0 } }));
  const mayBeMissing = [fetchGrades(), fetchSections(), fetchSubjects(), fetchTeachingAssignments()];
  expect(await Promise.all(mayBeMissing)).toEqual([[], [], [], []]);
  await expect(fetchAcademicYears()).rejects.toThrow();
});

test('a new subject is in the cached list when saving ends', async () => {
  const { result } = renderHook(() => ({ subjects: useSubjects(), create: useCreateSubject() }), inApp);
  await waitFor(() => expect(result.current.subjects.data).toHaveLength(3));
  await act(() => result.current.create.mutateAsync({ name: 'الفيزياء', code: 'PHYS', requiresTeacher: true }));
  // Read without waitFor on purpose: the fourth subject has to be there as soon as mutateAsync
  // resolves, not after some later refetch.
  expect(queryClient.getQueryData(m2Keys.subjects)).toHaveLength(4);
});

test('a new section reaches the section choices of other features, in the order of grades and names', async () => {
  // The options are cached under keys of their own. They change only because creating a section
  // also refreshes the sectionOptionKeys.
  const { result } = renderHook(() => ({ options: useSectionOptions('reports'), create: useCreateSection() }), {
    ...inApp,
  });
  await waitFor(() => expect(result.current.options.data).toHaveLength(3));
  const place = { gradeId: 'grade-ninth', academicYearId: 'alnoor-year-current' };
  await act(() => result.current.create.mutateAsync({ name: 'ج', ...place }));
  // The new section comes third, not last: its grade goes before the scientific one, and its name
  // after the two others of that grade.
  await waitFor(() =>
    expect(result.current.options.data?.map(({ gradeName, name }) => `${gradeName} ${name}`)).toEqual([
      'الصف التاسع أ',
      'الصف التاسع ب',
      'الصف التاسع ج',
      'بكالوريا علمي أ',
    ]),
  );
});
