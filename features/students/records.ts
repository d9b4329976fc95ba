/** A student as one of their guardian's children. */
export type GuardianChild = {
  id: string;
  fullName: string;
  academicNumber: string;
  grade: { name: string } | null;
  section: { name: string } | null;
};

/** A student as lists show one. */
export type StudentRow = {
  id: string;
  fullName: string;
  academicNumber: string;
  gradeId: string;
  sectionId: string | null;
  grade?: { id: string; name: string };
  section?: { name: string };
};
