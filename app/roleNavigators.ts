import type { Role } from '../core/session/records';
import { whenNeeded } from '../ui/navigators/whenNeeded';
import { Waiting } from './Waiting';

/** Each role's screens are a separate chunk, loaded only when needed. */
export const roleNavigators = {
  ADMIN: whenNeeded(async () => (await import('../homes/admin/AdminTabs')).AdminTabs, Waiting),
  SECRETARY: whenNeeded(
    async () => (await import('../homes/secretary/SecretaryNavigator')).SecretaryNavigator,
    Waiting,
  ),
  ACCOUNTANT: whenNeeded(async () => (await import('../homes/accountant/AccountantTabs')).AccountantTabs, Waiting),
  ARCHIVIST: whenNeeded(async () => (await import('../homes/archivist/ArchivistTabs')).ArchivistTabs, Waiting),
  TEACHER: whenNeeded(async () => (await import('../homes/teacher/TeacherNavigator')).TeacherNavigator, Waiting),
  GUARDIAN: whenNeeded(async () => (await import('../homes/family/GuardianNavigator')).GuardianNavigator, Waiting),
  STUDENT: whenNeeded(async () => (await import('../homes/family/StudentNavigator')).StudentNavigator, Waiting),
} satisfies Record<Role, unknown>;
