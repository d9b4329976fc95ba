/*
 * Links staff members to a device from a searchable list, and shows the outcome in place of the
 * list once the request has succeeded. The search term goes into the teachers query, while
 * `useLinking` sends the chosen ids as `STAFF`. A failed request leaves the list on screen.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';

import { ltr } from '../../../core/text/arabic';
import { EmptyState, TextField } from '../../../ui';
import { useTeachers } from '../../accounts/teachers';
import { LinkResult } from '../parts/linking/LinkResult';
import { PeopleToLink } from '../parts/linking/PeopleToLink';
import { useLinking } from '../parts/linking/useLinking';
import { useLinkSearch } from '../parts/linking/useLinkSearch';
import type { GateAdminRoutes } from '../routes';
import { expectedIn } from '../words';

export function BulkLinkTeachersScreen({ route }: NativeStackScreenProps<GateAdminRoutes, 'BulkLinkTeachers'>) {
  const { deviceId, deviceName } = route.params;
  const { term, isOld, field } = useLinkSearch();
  const teachers = useTeachers(term);
  const linking = useLinking(deviceId, 'STAFF');
  const { result } = linking;
  // Nothing here clears the result, so linking more people means opening the screen again.
  if (result) {
    const { provisioned, skippedAlreadyMapped, notFound, provisionedDetails, estimatedSecondsToDrain } = result;
    return (
      <LinkResult
        title="تم إرسال التزويد"
        done={[
          `تم ربط ${provisioned} معلّماً.`,
          skippedAlreadyMapped > 0 && `${skippedAlreadyMapped} مربوط مسبقاً — تم تخطّيه.`,
        ]}
        missing={notFound.length > 0 && `${notFound.length} حساب غير مؤهَّل (معطَّل أو غير موجود) — لم يُربَط.`}
        details={provisionedDetails.map(({ name, devicePin }) => `${name} · رقم الجهاز ${devicePin}`)}
        hint={`${expectedIn(estimatedSecondsToDrain, 'سيسحب الجهاز الأوامر')}. تسجيل البصمة نفسها يبقى على الجهاز لكل معلّم مرة واحدة.`}
      />
    );
  }
  // Disabled accounts stay in the list, marked by `isOff`. The email is shown if there is one,
  // otherwise the phone; an empty email counts as missing. The empty state tells a search without
  // matches from a list that has no teachers at all.
  return (
    <PeopleToLink
      heading={`${deviceName ?? deviceId} — حدّد المعلّمين`}
      search={<TextField icon="search" returnKeyType="search" placeholder="ابحث باسم المعلّم" {...field} />}
      isFiltered={!!term}
      isOld={isOld}
      query={teachers}
      people={(teachers.data ?? []).map(({ id, fullName, email, phone, isActive }) => ({
        id,
        name: fullName,
        details: (email || phone) && ltr((email || phone)!),
        isOff: !isActive,
      }))}
      noun="معلّم"
      empty={
        <EmptyState
          title="لا معلّمون"
          description={term ? 'لا نتائج لهذا البحث.' : 'أضف حسابات معلّمين أولاً من إدارة المستخدمين.'}
        />
      }
      linking={linking}
    />
  );
}
