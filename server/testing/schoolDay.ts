/**
 * Moves the clock to where fake timers begin, and lets it run on from there. Without this, tests would fail in the
 * holidays, when no class is at school.
 */
jest.useFakeTimers();
const ahead = Date.now() - jest.getRealSystemTime();
jest.useRealTimers();

const { now } = Date;
Date.now = () => now() + ahead;
globalThis.Date = new Proxy(Date, {
  construct: (MachineDate, parts) => Reflect.construct(MachineDate, parts.length > 0 ? parts : [Date.now()]),
});
