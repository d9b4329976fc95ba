import { createContext, type ReactNode, useContext } from 'react';

import { useAuth } from '../../core/session/operations';

const StudentScope = createContext<string | undefined>(undefined);

interface Props {
  studentId: string | undefined;
  children: ReactNode;
}

/** Makes all screens below it show this student. */
export const StudentScopeProvider = ({ studentId, children }: Props) => (
  <StudentScope value={studentId}>{children}</StudentScope>
);

export const useStudentScopeId = () => useContext(StudentScope);

/**
 * The student that a screen is about: the one it names, else the child whom a guardian has chosen, else the signed-in
 * student. Undefined for an account that belongs to no student.
 */
export function useResolvedStudentId(explicitId?: string): string | undefined {
  const scopeId = useStudentScopeId();
  const ownId = useAuth().user?.studentId;
  return explicitId ?? scopeId ?? ownId;
}
