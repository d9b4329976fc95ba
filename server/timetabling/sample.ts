/*
 * Fills two sample schools with timetable data: one gets the default settings only, the other also
 * teachers' hours and a load for each pair of grade and subject. The loads are derived from the
 * stored grades and subjects, so those have to be there first.
 */
import type { AvailabilityBody } from '../../features/timetabling/records';
import type { Feature } from '../institute';
import { defaultSettings } from './records';
import { loadId } from './school';

const alwaysFree: AvailabilityBody = { windows: [], maxPeriodsPerDay: null, maxWorkingDays: null };

/** Each with room for the 18 lessons of the week. */
const manaraHours: Record<string, AvailabilityBody> = {
  'manara-teacher-3': {
    ...alwaysFree,
    windows: ([0, 1, 2, 3] as const).map((dayOfWeek) => ({ dayOfWeek, fromTime: '08:00', toTime: '13:10' })),
  },
  'manara-teacher-14': {
    ...alwaysFree,
    windows: ([0, 1, 2, 3, 4] as const).map((dayOfWeek) => ({ dayOfWeek, fromTime: '08:50', toTime: '13:10' })),
  },
  'manara-teacher-21': { ...alwaysFree, maxPeriodsPerDay: 4 },
};

export const samples: Feature['samples'] = {
  alnoor: ({ timetableSettings }) => {
    timetableSettings.add({ ...defaultSettings, id: 'alnoor-timetable-settings' });
  },
  /** Ready to be generated: the times of its running lessons, and as many lessons a week as there are slots. */
  manara: ({ grades, gradeLoads, subjects, teacherHours, timetableSettings }) => {
    // Six periods of 45 minutes and 40 minutes of breaks make 310 minutes, from 08:00 to 13:10,
    // where the teachers' windows above end.
    timetableSettings.add({
      ...defaultSettings,
      id: 'manara-timetable-settings',
      periodsPerDay: 6,
      breaks: [5, 5, 20, 5, 5].map((minutes, afterPeriod) => ({ afterPeriod, minutes })),
    });
    for (const [id, hours] of Object.entries(manaraHours)) teacherHours.add({ ...hours, id });
    for (const { id: gradeId } of grades.all()) {
      subjects.all().forEach(({ id: subjectId }, index) => {
        // Goes by position, so the order of the subjects matters. Six lessons don't fit into five
        // days at one a day, hence the limit of 2.
        const isMain = index === 0 || index === 3;
        gradeLoads.add({
          id: loadId(gradeId, subjectId),
          gradeId,
          subjectId,
          weeklyPeriods: isMain ? 6 : 3,
          maxPerDay: isMain ? 2 : 1,
          allowDoubleSessions: false,
        });
      });
    }
  },
};
