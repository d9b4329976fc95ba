import { useEffect } from 'react';
import { createStore, useStore } from 'zustand';

type ActingTeacher = { teacherId: string; teacherName: string };

type ActingState = {
  /** The teacher whose work a secretary is doing; null while they do their own. */
  acting: ActingTeacher | null;
  setActing: (acting: ActingTeacher | null) => void;
};

export const actingTeacherStore = createStore<ActingState>()((set) => ({
  acting: null,
  setActing: (acting) => set({ acting }),
}));

export const useActingTeacher = () => useStore(actingTeacherStore, ({ acting }) => acting);

/**
 * Whose lessons, sections and assessments a teacher's screen is about, when not those of the signed-in user. Requests
 * still go out in the name of who is signed in.
 */
export const useActingTeacherId = () => useActingTeacher()?.teacherId;

/** Acts for the teacher as long as the calling screen is in the stack. */
export function useSetActingTeacher(teacherId: string, teacherName: string) {
  useEffect(() => {
    const { setActing } = actingTeacherStore.getState();
    setActing({ teacherId, teacherName });
    return () => setActing(null);
  }, [teacherId, teacherName]);
}
