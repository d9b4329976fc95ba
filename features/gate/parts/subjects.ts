/*
 * Holds the label, icon and tone of each kind of person in one table, with a lookup that accepts
 * loose strings.
 */
import type { StatusTone } from '../../../ui';
import type { IoniconName } from '../../../ui/icons';
import type { GateSubject } from '../records';
import { subjectWords } from '../words';

interface SubjectMeta {
  label: string;
  icon: IoniconName;
  tone: StatusTone;
}

/**
 * The `Record` type makes the compiler demand an entry for any kind added to `GateSubject`.
 */
export const SUBJECT_META: Record<GateSubject, SubjectMeta> = {
  STUDENT: { label: subjectWords.STUDENT, icon: 'school-outline', tone: 'primary' },
  STAFF: { label: subjectWords.STAFF, icon: 'briefcase-outline', tone: 'warning' },
};

/** Unknown types count as students. */
export const subjectMeta = (type: string | undefined) => SUBJECT_META[type === 'STAFF' ? type : 'STUDENT'];
