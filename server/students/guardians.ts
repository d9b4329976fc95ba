/*
 * Lets the office create guardians, link them to children and remove those links, and lets
 * guardians list their own children. Links are stored with a child's latest enrolment, so ids from
 * requests are translated by `link` before anything is added. Removal works the other way and
 * covers all enrolments of the child. A guardian whose last link is removed is deleted too.
 * Changes are written to the audit log after they are made.
 */
import { z } from 'zod';
import type { Guardian, GuardianChild } from '../../features/students/records';
import { addAccount, email, newSignIn, phone, reactivate } from '../accounts/accounts';
import type { Api } from '../api';
import { audit } from '../audit';
import { type Caller, office } from '../caller';
import type { Institute } from '../institute';
import { nameText } from '../parse';
import { notFound } from '../refusal';
import { removeWith } from '../removal';
import { answerOnce } from '../idempotentPosts';
import {
  childrenOf,
  contactOf,
  guardianOf,
  latestOf,
  personOfGuardian,
  personOfStudent,
  primaryGuardianOf,
} from './families';
import type { GuardianRecord, StudentRecord } from './records';

/**
 * At least one id is required, so `link` always has a first child.
 */
const studentIds = z.array(z.string()).min(1, 'اختر ابناً واحداً على الأقل');
const childrenBody = z.object({ studentIds });
/**
 * The relation is trimmed before its length is checked, so spaces around it don't count towards
 * the 100 characters.
 */
const newBody = z.object({
  fullName: nameText('اسم ولي الأمر مطلوب'),
  phone,
  studentIds,
  relation: z.string().trim().max(100, 'صلة القرابة أطول من 100 حرف').optional(),
  createAccount: z.boolean(),
  email: email.optional(),
  password: z.string().optional(),
});

const MODULE = 'أولياء الأمور';

export function guardianRoutes(api: Api): void {
  api.get('/guardians/:id/students', { for: ['GUARDIAN'] }, ({ account, institute }, { id }): GuardianChild[] => {
    // Guardians can ask only for their own id. Another guardian's id gets the same answer as one
    // that doesn't exist.
    if (guardianOf(institute, account.id)?.id !== id) throw notFound('ولي الأمر غير موجود');
    // Children of archived years are left out here, while the office's profile includes them.
    return childrenOf(institute, account.id).map(({ student }) => guardianChild(institute, student));
  });

  api.get('/guardians/:id', { for: office }, ({ institute }, { id }) =>
    guardianProfile(institute, institute.guardians.get(id)),
  );

  api.get('/guardians/by-user/:userId', { for: office }, ({ institute }, { userId }) => {
    const guardian = guardianOf(institute, userId);
    if (!guardian) throw notFound('ولي الأمر غير موجود');
    return guardianProfile(institute, guardian);
  });

  api.post('/guardians', { for: office, permission: 'user/create', body: newBody }, (caller, asked) =>
    answerOnce(asked, asked.body, () => {
      asked.reply.code(201);
      return guardianProfile(caller.institute, addGuardian(caller, asked.body));
    }),
  );

  api.post('/guardians/:id/students', { for: office, body: childrenBody }, (caller, { id, body }) => {
    const { institute } = caller;
    const guardian = institute.guardians.get(id);
    // All children are looked up first, so that a failing lookup stops the request before any link
    // is stored.
    body.studentIds.forEach((studentId) => institute.students.get(studentId));
    link(institute, guardian, body.studentIds);
    audit(caller, MODULE, 'إضافة أبناء', { after: { fullName: guardian.fullName, ...body } });
  });

  api.delete('/guardians/:id/students/:studentId', { for: office }, (caller, { id, studentId }) => {
    const { institute } = caller;
    const { guardianLinks, guardians, students } = institute;
    const guardian = guardians.get(id);
    const child = students.get(studentId);
    // Enrolling a child again copies the links to the new enrolment. If s1 and s2 are enrolments
    // of one child, a request for either must remove the links to both, or the child would stay
    // linked through the other year.
    const enrolments = personOfStudent(institute, child).studentIds;
    const removed = guardianLinks.removeWhere((one) => one.guardianId === id && enrolments.has(one.studentId));
    if (removed === 0) throw notFound('الطالب ليس من أبناء ولي الأمر');
    // Must be counted after the removal. Links to other children keep the guardian.
    const guardianDeleted = guardianLinks.where('guardianId', id).length === 0;
    if (guardianDeleted) removeWith(institute, 'person', personOfGuardian(institute, guardian));
    // The guardian and child were read before the deletion, so the log can still describe them.
    audit(caller, MODULE, 'إزالة ابن', { before: { guardian, child: child.fullName }, details: { guardianDeleted } });
    return { guardianDeleted };
  });
}

function addGuardian(caller: Caller, body: z.output<typeof newBody>): GuardianRecord {
  const { institute } = caller;
  const { fullName, phone, relation = null, createAccount, studentIds } = body;
  // Comes before the account is added, so that a failing lookup doesn't leave an account without a
  // guardian.
  studentIds.forEach((id) => institute.students.get(id));
  // Without `createAccount`, an e-mail address or password in the body is ignored.
  const account = createAccount
    ? addAccount(institute, { fullName, role: 'GUARDIAN', ...newSignIn(institute, body) })
    : null;
  // Name and phone are stored here even if there is an account. `contactOf` prefers the account's
  // values and falls back to these.
  const guardian = institute.guardians.add({ userId: account?.id ?? null, fullName, phone, relation });
  link(institute, guardian, studentIds, true);
  audit(caller, MODULE, 'إضافة', { after: { ...guardian, studentIds } });
  return guardian;
}

/** Links the children that aren't linked yet. A new guardian becomes the primary one of the first child. */
function link(institute: Institute, guardian: GuardianRecord, studentIds: string[], isNew = false): void {
  const { accounts, guardianLinks } = institute;
  // Ids of the same child become one: if s2 is the latest enrolment of s1's child, [s1, s2] gives
  // only s2.
  const children = new Set(studentIds.map((id) => latestOf(institute, id).id));
  const [first] = children;
  // Holds exact enrolment ids, so a link to an older enrolment doesn't prevent one to the latest.
  const known = new Set(guardianLinks.where('guardianId', guardian.id).map(({ studentId }) => studentId));
  children.forEach((studentId) => {
    if (known.has(studentId)) return;
    // For a new guardian with children [a, b, c], only the link to a is marked. Children added to
    // an existing guardian later are never marked, so they don't displace a marked guardian.
    const isFirstChoice = isNew && studentId === first;
    guardianLinks.add({ guardianId: guardian.id, studentId, isFirstChoice, notifyPreferences: {} });
  });
  reactivate(institute, accounts.where('id', guardian.userId ?? ''));
}

/** Includes children of archived years. Each child is listed once, with the latest enrolment. */
function guardianProfile(institute: Institute, guardian: GuardianRecord): Guardian {
  const account = institute.accounts.find(guardian.userId);
  const children = new Map<string, StudentRecord>();
  for (const { studentId } of institute.guardianLinks.where('guardianId', guardian.id)) {
    const student = institute.students.get(studentId);
    // Enrolments with a shared login have the same key, so a later link replaces the earlier
    // student but keeps its place in the list. Students without a login are keyed by their own id.
    children.set(student.userId ?? student.id, student);
  }
  // Whether the guardian is primary is worked out for each child, since it can be true for one and
  // false for another.
  return {
    id: guardian.id,
    ...contactOf(institute, guardian),
    relation: guardian.relation,
    user: account ? { isActive: account.isActive } : null,
    students: [...children.values()].map((student) => ({
      ...guardianChild(institute, student),
      isPrimary: primaryGuardianOf(institute, student.id)?.id === guardian.id,
    })),
  };
}

function guardianChild({ grades, sections }: Institute, student: StudentRecord): GuardianChild {
  const { id, fullName, academicNumber, gradeId, sectionId } = student;
  // A student may have no section, which gives null, but must have a grade.
  const section = sections.find(sectionId);
  return {
    id,
    fullName,
    academicNumber,
    grade: { name: grades.get(gradeId).name },
    section: section ? { name: section.name } : null,
  };
}
