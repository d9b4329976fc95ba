/** A student as one of their guardian's children. */
export type GuardianChild = {
  id: string;
  fullName: string;
  academicNumber: string;
  grade: { name: string } | null;
  section: { name: string } | null;
};
