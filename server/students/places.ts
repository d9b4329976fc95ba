import { hhmmOf, type YmdDate } from '../../core/dates';
import { isPast, isWithinYear } from '../academic/years';
import type { Institute } from '../institute';
import type { FormerPlaceRecord, StudentRecord } from './records';

type Place = Pick<StudentRecord, 'academicYearId' | 'gradeId' | 'sectionId'>;

/** Moves a student. Today's attendance still counts for the previous section, and a past year keeps its student. */
export function move(institute: Institute, id: string, place: Partial<Place>): StudentRecord {
  const { clock, formerPlaces, students, years } = institute;
  const { academicYearId, gradeId, sectionBeforeMove, sectionId } = students.get(id);
  const today = clock.today();
  // A former year's section has no school on the day on which its students move up.
  const sectionToday = isWithinYear(years.get(academicYearId), today) ? sectionId : null;
  const after = students.change(id, {
    ...place,
    ...(sectionBeforeMove?.date !== today &&
      hasSchoolBegun(institute) && { sectionBeforeMove: { date: today, sectionId: sectionToday } }),
  });
  if (after.academicYearId !== academicYearId) {
    formerPlaces.remove(placeId(after.academicYearId, id));
    const year = years.get(academicYearId);
    // Nobody has been at school in a year that is yet to come.
    if (year.isActive || isPast(institute, year)) {
      formerPlaces.add({ id: placeId(academicYearId, id), studentId: id, academicYearId, gradeId, sectionId });
    }
  }
  return after;
}

const placeId = (yearId: string, studentId: string) => `${yearId}/${studentId}`;

function hasSchoolBegun({ clock, lessons, policies }: Institute): boolean {
  const now = clock.now();
  const today = [...policies.all(), ...lessons.where('dayOfWeek', now.getDay() as never)];
  return today.some(({ startTime }) => startTime <= hhmmOf(now));
}

/** The section that the student's attendance on a day counts for: the one before a move, if there was any. */
export const sectionIdOn = ({ sectionBeforeMove, sectionId }: StudentRecord, date: YmdDate) =>
  (sectionBeforeMove?.date === date && sectionBeforeMove.sectionId) || sectionId;

/** Whether the student got a section only during that day, and so can't have missed its beginning. */
export const hadNoSectionBefore = ({ sectionBeforeMove }: StudentRecord, date: YmdDate) =>
  sectionBeforeMove?.date === date && !sectionBeforeMove.sectionId;

/** A year's students. For an archived year they include those who have moved on, with their last section in it. */
export const studentsOfYear = (institute: Institute, yearId: string): StudentRecord[] => [
  ...institute.students.where('academicYearId', yearId),
  ...formerStudents(institute, institute.formerPlaces.where('academicYearId', yearId)),
];

export const studentsIn = (institute: Institute, sectionId: string): StudentRecord[] => [
  ...institute.students.where('sectionId', sectionId),
  ...formerStudents(institute, institute.formerPlaces.where('sectionId', sectionId)),
];

const formerStudents = ({ students, years }: Institute, places: readonly FormerPlaceRecord[]) =>
  places
    .filter(({ academicYearId }) => years.get(academicYearId).isArchived)
    .map(({ id: _, studentId, ...place }) => ({ ...students.get(studentId), ...place }));
