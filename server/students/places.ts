import { hhmmOf, type YmdDate } from '../../core/dates';
import type { Institute } from '../institute';
import type { FormerPlaceRecord, StudentRecord } from './records';

type Place = Pick<StudentRecord, 'academicYearId' | 'gradeId' | 'sectionId'>;

/** Moves a student. Today's attendance stays that of this morning's section, and a year that is left keeps its student. */
export function move(institute: Institute, id: string, place: Partial<Place>): StudentRecord {
  const { clock, formerPlaces, students } = institute;
  const { academicYearId, gradeId, satOn, sectionId } = students.get(id);
  const after = students.change(id, {
    ...place,
    ...(satOn?.date !== clock.today() && hasSchoolBegun(institute) && { satOn: { date: clock.today(), sectionId } }),
  });
  if (after.academicYearId !== academicYearId) {
    formerPlaces.remove(placeId(after.academicYearId, id));
    formerPlaces.add({ id: placeId(academicYearId, id), studentId: id, academicYearId, gradeId, sectionId });
  }
  return after;
}

const placeId = (yearId: string, studentId: string) => `${yearId}/${studentId}`;

function hasSchoolBegun({ clock, lessons, policies }: Institute): boolean {
  const now = clock.now();
  const today = [...policies.all(), ...lessons.where('dayOfWeek', now.getDay() as never)];
  return today.some(({ startTime }) => startTime <= hhmmOf(now));
}

/** The section that a student's day counts for; one who had none that morning counts where they were put. */
export const placeOn = ({ satOn, sectionId }: StudentRecord, date: YmdDate) =>
  (satOn?.date === date && satOn.sectionId) || sectionId;

/** Nobody misses the beginning of a day that they joined later. */
export const joinedOn = ({ satOn }: StudentRecord, date: YmdDate) => satOn?.date === date && !satOn.sectionId;

/** A year's students; one that has ended keeps those who went on into another, where they sat last. */
export const studentsOfYear = (institute: Institute, yearId: string): StudentRecord[] => [
  ...institute.students.where('academicYearId', yearId),
  ...whoWentOn(institute, institute.formerPlaces.where('academicYearId', yearId)),
];

export const studentsIn = (institute: Institute, sectionId: string): StudentRecord[] => [
  ...institute.students.where('sectionId', sectionId),
  ...whoWentOn(institute, institute.formerPlaces.where('sectionId', sectionId)),
];

const whoWentOn = ({ students, years }: Institute, places: readonly FormerPlaceRecord[]) =>
  places
    .filter(({ academicYearId }) => years.get(academicYearId).isArchived)
    .map(({ id: _, studentId, ...place }) => ({ ...students.get(studentId), ...place }));
