/*
 * Creates events for two sample institutes: a few around today for one, a generated school year
 * for the other. Both go through one helper that supplies defaults. The generator is seeded, so
 * its choices depend on the order of the draws, and a draw added early changes the later events.
 * The generated year also reads subjects and sections, which must exist by then.
 */
import { dateOf, daysBetween, stepDays, type YmdDate } from '../../core/dates';
import type { CalendarEvent } from '../../features/calendar/records';
import type { Feature, Institute } from '../institute';
import { seededRandom } from '../sample/seededRandom';
import { schoolYears } from '../sample/times';

type Given = Pick<CalendarEvent, 'title' | 'type' | 'startDate'> & Partial<CalendarEvent>;

/**
 * The given event is spread last and so overrides the defaults. Without further fields it lasts
 * one day and is meant for everyone.
 */
const addEvent = ({ calendarEvents }: Institute, event: Given) =>
  calendarEvents.add({ endDate: event.startDate, sectionId: null, audienceRoles: [], description: null, ...event });

function addToAlnoor(alnoor: Institute): void {
  // Days are relative to the institute's today, with the past negative. The fair, from -1 to 2, is
  // thus under way when the sample is made.
  const day = (fromToday: number) => stepDays(alnoor.clock.today(), fromToday);
  const events: [id: string, first: number, last: number, Omit<Given, 'startDate'>][] = [
    ['fair', -1, 2, { title: 'أسبوع العلوم', type: 'EVENT', description: 'معرض لأعمال الطلاب في بهو المعهد.' }],
    ['meeting', 1, 1, { title: 'اجتماع أولياء الأمور', type: 'EVENT', description: 'في القاعة الكبرى عند الخامسة.' }],
    ['maths', 7, 7, { title: 'مذاكرة الرياضيات', type: 'EXAM', sectionId: 'ninth-a', description: 'الوحدة الثالثة.' }],
    ['term', 8, 8, { title: 'بداية الفصل الثاني', type: 'ACADEMIC' }],
    ['staff', 3, 3, { title: 'ورشة طرائق التدريس', type: 'ACADEMIC', audienceRoles: ['TEACHER'] }],
    ['holiday', 21, 22, { title: 'عطلة العيد', type: 'EVENT', description: 'لا دوام في هذين اليومين.' }],
    ['trip', -40, -40, { title: 'رحلة إلى المتحف', type: 'EVENT' }],
    ['exams', -80, -74, { title: 'امتحانات المنتصف', type: 'EXAM', description: 'لجميع الصفوف.' }],
  ];
  for (const [id, first, last, event] of events) {
    addEvent(alnoor, { id: `alnoor-event-${id}`, startDate: day(first), endDate: day(last), ...event });
  }
}

/** Generates a school year of events. */
function addToManara(manara: Institute): void {
  const today = manara.clock.today();
  const { startDate, endDate } = schoolYears(manara.clock).current;
  const length = daysBetween(startDate, endDate);
  const { below, oneOf, happens } = seededRandom('calendar');
  // Moves a weekend day on to Sunday. `getDay` gives 5 for Friday and 6 for Saturday, so a Friday
  // moves two days, a Saturday one, and other days stay.
  const schoolDay = (day: YmdDate): YmdDate => (dateOf(day).getDay() >= 5 ? schoolDay(stepDays(day, 1)) : day);
  const add = (number: number, event: Given) => addEvent(manara, { id: `manara-event-${number}`, ...event });
  // Raised just before each event is added, so ids start at 1 and stay unique across the groups
  // below. A skipped holiday uses up no number.
  let number = 0;

  // First and last day, counted from the start of the school year. The final exams are placed from
  // its end, 20 to 8 days before it, and so fit a year of any length.
  const terms: [number, number, string, CalendarEvent['type']][] = [
    [4, 4, 'بداية الفصل الأول', 'ACADEMIC'],
    [100, 111, 'امتحانات الفصل الأول', 'EXAM'],
    [140, 140, 'بداية الفصل الثاني', 'ACADEMIC'],
    [length - 20, length - 8, 'امتحانات الفصل الثاني', 'EXAM'],
  ];
  for (const [first, last, title, type] of terms) {
    add((number += 1), { title, type, startDate: stepDays(startDate, first), endDate: stepDays(startDate, last) });
  }
  // Each row gives the starting day within the school year, the number of days and the name.
  for (const [at, days, name] of [
    [35, 1, 'المولد'],
    [75, 2, 'الخريف'],
    [114, 14, 'منتصف السنة'],
    [190, 3, 'الربيع'],
    [201, 4, 'العيد'],
    [242, 1, 'العمال'],
  ] as const) {
    // The check below skips a holiday that has begun and whose start lies at most 45 days plus its
    // own length back. One of two days is left out at 47 days and kept at 48; future ones are
    // kept.
    const first = stepDays(startDate, at);
    // No holidays in the weeks for which there are gate readings.
    if (first <= today && daysBetween(first, today) <= 45 + days) continue;
    // The last day counts too, hence one less than the length: 14 days from day 114 end on day
    // 127.
    add((number += 1), { title: `عطلة ${name}`, type: 'EVENT', startDate: first, endDate: stepDays(first, days - 1) });
  }
  // Nine meetings, planned 30 days apart from day 12 to day 252. Each is followed by an outing
  // nine days after the meeting's final date, and both are moved off weekends.
  for (let month = 0; month < 9; month += 1) {
    const day = schoolDay(stepDays(startDate, 12 + month * 30));
    add((number += 1), {
      title: 'اجتماع أولياء الأمور',
      type: 'EVENT',
      startDate: day,
      audienceRoles: ['GUARDIAN', 'TEACHER'],
      description: 'لقاء المعلمين بعد انتهاء الدوام.',
    });
    add((number += 1), {
      title: oneOf(['زيارة المكتبة الوطنية', 'رحلة إلى القلعة', 'يوم رياضي', 'معرض الرسم']),
      type: 'EVENT',
      startDate: schoolDay(stepDays(day, 9)),
    });
  }
  const subjects = manara.subjects.all();
  for (const { id: sectionId } of manara.sections.all()) {
    // Five tests per section, seven weeks apart, in weeks 3, 10, 17, 24 and 31 unless shifted by
    // up to two weeks.
    for (let test = 0; test < 5; test += 1) {
      // Most sections are tested in the same weeks, so that some days hold several.
      const week = 3 + test * 7 + (happens(0.7) ? 0 : below(3));
      // The day is one of the first five of its week, counted from the start of the year, then
      // moved off the weekend. Week 3 gives days 21 to 25.
      add((number += 1), {
        title: `مذاكرة ${oneOf(subjects).name}`,
        type: 'EXAM',
        startDate: schoolDay(stepDays(startDate, week * 7 + below(5))),
        sectionId,
        audienceRoles: happens(0.2) ? ['STUDENT', 'GUARDIAN', 'TEACHER'] : [],
      });
    }
  }
}

export const samples: Feature['samples'] = { alnoor: addToAlnoor, manara: addToManara };
