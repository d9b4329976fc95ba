import { useEffect } from 'react';
import { createStore, useStore } from 'zustand';

type ActingTeacher = { teacherId: string; teacherName: string };

type ActingState = {
  /** The teacher whom a secretary acts for, or null. */
  acting: ActingTeacher | null;
  setActing: (acting: ActingTeacher | null) => void;
};

export const actingTeacherStore = createStore<ActingState>()((set) => ({
  acting: null,
  setActing: (acting) => set({ acting }),
}));

export const useActingTeacher = () => useStore(actingTeacherStore, ({ acting }) => acting);

/**
 * The teacher whose lessons, sections and assessments are shown, if a secretary acts for one. Requests are still sent
 * in the name of the signed-in user.
 */
export const useActingTeacherId = () => useActingTeacher()?.teacherId;

/** Acts for the teacher while the calling screen is mounted. */
export function useSetActingTeacher(teacherId: string, teacherName: string) {
  useEffect(() => {
    const { setActing } = actingTeacherStore.getState();
    setActing({ teacherId, teacherName });
    return () => setActing(null);
  }, [teacherId, teacherName]);
}
