/** @jest-environment node */
import { rng } from '../core/rng';
import { Collection } from './collection';

test('an index finds the records in their order after any changes', () => {
  const chairs = new Collection<{ id: string; room: string; colour: string }>('chair');
  // The seed is fixed, so that a failing run can be repeated with the same steps.
  const draw = rng(7);
  const oneOf = <T>(choices: readonly T[]) => choices[Math.floor(draw() * choices.length)]!;
  const rooms = ['hall', 'library', 'workshop'];

  for (let step = 0; step < 500; step += 1) {
    // Searching before each write makes sure that an index exists which the write has to keep
    // right.
    const read = chairs.where('room', 'hall');
    const asItWas = [...read];
    const chair = oneOf(chairs.all());
    const write = oneOf(['add', 'add', 'move', 'paint', 'remove']);
    // An empty collection offers no chair to change or remove, so the step adds one instead.
    if (!chair || write === 'add') chairs.add({ room: oneOf(rooms), colour: 'blue' });
    else if (write === 'move') chairs.change(chair.id, { room: oneOf(rooms) });
    else if (write === 'paint') chairs.change(chair.id, { colour: `colour ${step}` });
    else chairs.remove(chair.id);

    // A list handed out earlier must not change with later writes.
    expect(read).toEqual(asItWas);
    for (const room of rooms)
      expect(chairs.where('room', room)).toEqual(chairs.all().filter((one) => one.room === room));
  }
});
