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
    ids: () => [...edits().edits.keys()],
    show: (owner: string, students?: string[]) => view.rerender({ owner, students }),
    mark: (id: string, status: 'PRESENT' | 'LATE' = 'LATE') => act(() => edits().set(id, { status })),
    save: () => act(() => void edits().save()),
    answer: (index: number, failure?: Error) =>
      act(async () => (failure ? answers[index]!.reject(failure) : answers[index]!.resolve())),
  };
}

test('a save settles what it sent, and no change that came during it', async () => {
  const { answer, answers, edits, ids, mark, save } = roster();
  mark('one');
  mark('two');
  save();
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

test('a failed save keeps every change, and another roster hears nothing of a save', async () => {
  const { answer, edits, ids, mark, save, show } = roster();
  mark('one');
  save();
  await answer(0, new Error('the line is down'));
  expect([ids(), edits().failure]).toEqual([['one'], new Error('the line is down')]);

  save();
  show('b');
  mark('two');
  await answer(1);
  expect([ids(), edits().isSaved, edits().failure]).toEqual([['two'], false, null]);
});

test('who has left the section holds up no save of the others', async () => {
  const { answer, answers, edits, mark, save, show } = roster();
  mark('one');
  mark('two');
  show('a', ['two', 'three']);
  save();
  await answer(0);
  expect([answers[0]!.ids, edits().isSaved, [...edits().sent.keys()]]).toEqual([['two'], true, ['two']]);
});
