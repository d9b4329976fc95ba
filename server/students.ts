/*
 * Joins a student's name parts and finds a guardian's children through the link records, in the
 * order of the links.
 */
import type { Institute, StudentRecord } from './data/records';

export const studentName = ({ firstName, fatherName, lastName }: StudentRecord) =>
  [firstName, fatherName, lastName].join(' ');

export function childrenOf({ guardianLinks, students }: Institute, guardianId: string): StudentRecord[] {
  return guardianLinks
    .all()
    .filter((link) => link.guardianId === guardianId)
    .map((link) => students.get(link.studentId));
}
