import { addAccount } from '../accounts';
import { hashPassword } from '../passwords';
import { addHistory } from './alnoorHistory';
import { addMessages } from './alnoorMessages';
import { addSchool } from './alnoorSchool';
import { addStaff } from './alnoorStaff';
import { emptyInstitute, type Institute, type Services } from './records';
import { schoolYears } from './times';

/**
 * Three made-up institutes. `alnoor` is the full one: last year is archived, this year's classes are in place. `amal`
 * and `safa` are there for their colours and for people of other institutes. Ids are fixed; dates follow the clock.
 */
export function sampleInstitutes(services: Services, password: string): Institute[] {
  const passwordHash = hashPassword(password);

  const alnoor = institute(services, 'alnoor', 'معهد النور', '#1d4ed8', '/public/logos/alnoor.png');
  addStaff(alnoor, passwordHash);
  addSchool(alnoor, passwordHash);
  addMessages(alnoor);
  addHistory(alnoor);

  const amal = institute(services, 'amal', 'معهد الأمل', '#7a1f3d');
  addAccount(amal, {
    id: 'amal-admin',
    fullName: 'هالة المصري',
    role: 'ADMIN',
    email: 'admin@amal.test',
    passwordHash,
  });
  addAccount(amal, {
    id: 'amal-teacher',
    fullName: 'رامي الشامي',
    role: 'TEACHER',
    email: 'teacher@amal.test',
    passwordHash,
  });

  const safa = institute(services, 'safa', 'مدرسة الصفاء', null);
  addAccount(safa, {
    id: 'safa-admin',
    fullName: 'نبيل الصباغ',
    role: 'ADMIN',
    email: 'admin@safa.test',
    passwordHash,
  });

  return [alnoor, amal, safa];
}

function institute(
  services: Services,
  code: string,
  name: string,
  brandColor: string | null,
  logoPath: string | null = null,
): Institute {
  const made = emptyInstitute({ id: `institute-${code}`, code, name, logoPath, brandColor }, services);
  const { last, current } = schoolYears(services.clock);
  made.years.add({ ...last, id: `${code}-year-last`, isActive: false, isArchived: true });
  made.years.add({ ...current, id: `${code}-year-current`, isActive: true, isArchived: false });
  return made;
}
