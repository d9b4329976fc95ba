import type { Role } from '../core/session/records';
import { lazyComponent } from '../ui/navigators/lazyComponent';
import { Waiting } from './Waiting';

/** Each role's screens are a separate chunk, loaded only when needed. */
export const roleNavigators = {
  ADMIN: lazyComponent(async () => (await import('../homes/admin/AdminTabs')).AdminTabs, Waiting),
  SECRETARY: lazyComponent(
    async () => (await import('../homes/secretary/SecretaryNavigator')).SecretaryNavigator,
    Waiting,
  ),
  ACCOUNTANT: lazyComponent(async () => (await import('../homes/accountant/AccountantTabs')).AccountantTabs, Waiting),
  ARCHIVIST: lazyComponent(async () => (await import('../homes/archivist/ArchivistTabs')).ArchivistTabs, Waiting),
  TEACHER: lazyComponent(async () => (await import('../homes/teacher/TeacherNavigator')).TeacherNavigator, Waiting),
  GUARDIAN: lazyComponent(async () => (await import('../homes/family/GuardianNavigator')).GuardianNavigator, Waiting),
  STUDENT: lazyComponent(async () => (await import('../homes/family/StudentNavigator')).StudentNavigator, Waiting),
} satisfies Record<Role, unknown>;
