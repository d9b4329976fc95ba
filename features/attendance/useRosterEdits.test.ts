/*
 * Runs the hook against a fake server whose answers the tests release by hand. That makes it
 * possible to edit, or to switch to another roster, while a save is pending. Each save adds an
 * entry to `answers`, so the index given to `answer` is the number of the save, counted from 0.
 */
import { act, renderHook } from '@testing-library/react-native';

import { useRosterEdits } from './useRosterEdits';

/** The hook with a fake server, which answers when the test says so. */
function roster() {
  const answers: { resolve: () => void; reject: (failure: Error) => void; ids: string[] }[] = [];
  const everyone = ['one', 'two', 'three'];
  const view = renderHook(
    ({ owner, students = everyone }: { owner: string; students?: string[] }) =>
      useRosterEdits(
        owner,
        students.map((studentId) => ({ studentId })),
        (edits) =>
          new Promise<void>((resolve, reject) => void answers.push({ resolve, reject, ids: [...edits.keys()] })),
      ),
    { initialProps: { owner: 'a' } },
  );
  const edits = () => view.result.current;
  return {
    answers,
    edits,
    // Tests compare the order as well: a student who is marked again keeps the original place.
    ids: () => [...edits().edits.keys()],
    show: (owner: string, students?: string[]) => view.rerender({ owner, students }),
    mark: (id: string, status: 'PRESENT' | 'LATE' = 'LATE') => act(() => edits().set(id, { status })),
    // The promise is discarded on purpose. Awaiting it would hang, since the write is only settled
    // by `answer`.
    save: () => act(() => void edits().save()),
    answer: (index: number, failure?: Error) =>
      act(async () => (failure ? answers[index]!.reject(failure) : answers[index]!.resolve())),
  };
}

test('a save clears the changes that it sent, but not those made meanwhile', async () => {
  const { answer, answers, edits, ids, mark, save } = roster();
  mark('one');
  mark('two');
  save();
  // Marking makes a new edit object, and the hook compares objects. So 'two' counts as changed
  // since the save and must stay.
  mark('two', 'PRESENT');
  mark('three');
  await answer(0);
  expect(ids()).toEqual(['two', 'three']);
  expect(edits().isSaved).toBe(false);

  save();
  await answer(1);
  expect(answers[1]!.ids).toEqual(['two', 'three']);
  expect([ids(), edits().isSaved, [...edits().sent.keys()]]).toEqual([[], true, ['two', 'three']]);
  mark('one');
  expect([ids(), edits().isSaved]).toEqual([['one'], false]);
});

test('a failed save keeps all changes, and another roster does not show its outcome', async () => {
  const { answer, edits, ids, mark, save, show } = roster();
  mark('one');
  save();
  await answer(0, new Error('the line is down'));
  expect([ids(), edits().failure]).toEqual([['one'], new Error('the line is down')]);

  save();
  // The pending save belongs to 'a'. Its failure must not appear at 'b', whose own change has to
  // remain.
  show('b');
  mark('two');
  await answer(1);
  expect([ids(), edits().isSaved, edits().failure]).toEqual([['two'], false, null]);
});

test('changes that fail to be saved while another roster is shown come back, but not over newer ones', async () => {
  const { answer, edits, ids, mark, save, show } = roster();
  const failure = new Error('the line is down');
  mark('one');
  mark('two');
  save();
  show('b');
  // Leaving 'a' dropped its changes, so the failed save is what brings them back, from the copy
  // that it had sent.
  await answer(0, failure);
  expect([ids(), edits().failure]).toEqual([[], null]);
  show('a');
  expect([ids(), edits().failure]).toEqual([['one', 'two'], failure]);

  save();
  show('b');
  show('a');
  // At this point 'a' has only the new mark for 'one'. The failure then restores 'two' as LATE but
  // leaves 'one' as PRESENT.
  mark('one', 'PRESENT');
  await answer(1, failure);
  expect([...edits().edits.values()]).toEqual([{ status: 'PRESENT' }, { status: 'LATE' }]);

  save();
  await answer(2);
  show('b');
  show('a');
  expect([ids(), edits().failure]).toEqual([[], null]);
});

test('a student who has left the section does not block saving the others', async () => {
  const { answer, answers, edits, mark, save, show } = roster();
  mark('one');
  mark('two');
  // 'one' is no longer in the roster, so only 'two' is sent. The success still leaves nothing
  // unsaved, or `isSaved` would be false.
  show('a', ['two', 'three']);
  save();
  await answer(0);
  expect([answers[0]!.ids, edits().isSaved, [...edits().sent.keys()]]).toEqual([['two'], true, ['two']]);
});
