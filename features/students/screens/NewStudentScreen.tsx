/*
 * Fills one form for two cases: a student who is new, and one from an archived year who is
 * enrolled again. The route parameter `reenroll` decides between them, and with it the title, the
 * starting values, the year and the notes. Saving creates the student, leaves the screen through
 * `useSaveAndLeave` and, where an old account was taken up again, tells the user so. Without an
 * active year nothing can be sent.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { ltr } from '../../../core/text/arabic';
import { usePlace } from '../../../core/usePlace';
import { Text, theme } from '../../../ui';
import { FormPage, unmetDemand, useSaveAndLeave } from '../../../ui/formkit';
import { useActiveAcademicYear } from '../../academic/queries';
import { NO_ACTIVE_YEAR } from '../../academic/rules';
import { demandsOfEnrolment, newStudentBody, type NewStudentForm, initialEnrolmentForm } from '../newStudentForm';
import { NewLoginFields } from '../parts/form/NewLoginFields';
import { PersonalFields } from '../parts/form/PersonalFields';
import { NewPlacementFields } from '../parts/form/NewPlacementFields';
import { useEnrolmentYear } from '../parts/form/useEnrolmentYear';
import { useScreenTitle } from '../parts/useScreenTitle';
import type { StudentRoutes } from '../routes';
import { useCreateStudent } from '../queries';
import { fullNameOf } from '../rules';

/** Enrols a new student, or a student of an archived year again, under the same account. */
export function NewStudentScreen() {
  // The route may be opened without any parameters, which means a new student.
  const reenroll = useRoute<RouteProp<StudentRoutes, 'NewStudent'>>().params?.reenroll;
  const isReenrolled = !!reenroll;
  useScreenTitle(isReenrolled ? 'إعادة تسجيل طالب' : undefined);

  const [form, setForm] = useState(() => initialEnrolmentForm(reenroll));
  const change = (changes: Partial<NewStudentForm>) => setForm((others) => ({ ...others, ...changes }));
  // A student who is enrolled again always joins the active year, as the note below says.
  const comingYear = useEnrolmentYear();
  // Left undefined for a student who is enrolled again, so neither the placement fields nor the
  // mutation is given a year to use.
  const year = isReenrolled ? undefined : comingYear;

  // The name follows the form on each render. It joins first, father's and last name and skips
  // empty ones, so it can be incomplete while the user is still typing.
  const { mutateAsync: createStudent } = useCreateStudent(year?.id, fullNameOf(form.names));
  const rememberPlace = usePlace();
  // Works on the form as it was when the button was pressed, passed in as `sent`.
  const { save, isSubmitting, error } = useSaveAndLeave(async (sent: NewStudentForm) => {
    // Has to be taken before the request, because the user may have gone elsewhere by the time the
    // answer arrives.
    const place = rememberPlace();
    const student = await createStudent(newStudentBody(sent, reenroll?.userId));
    if (isReenrolled) {
      // The message about an enrolment that was asked for is dropped if the user has left. A
      // reactivated account is reported without this check, since the user did not ask for it and
      // could not expect it.
      if (place.isLeft()) return;
      place.tell(
        'أُعيد تسجيل الطالب',
        'انتقل الطالب إلى السنة الحالية وفُعِّل حسابه بنفس بيانات الدخول. سجلّه في السنة السابقة باقٍ في الأرشيف كما هو.',
      );
    } else if (student?.accountReactivated) {
      place.report(
        'أُعيد تفعيل حساب سابق',
        'هذا الطالب كان مسجّلاً في سنة مؤرشفة بنفس الهاتف/البريد، فأُعيد تفعيل حسابه القديم وربطه بتسجيله الجديد. سجلّه في السنة السابقة باقٍ كما هو.',
      );
    }
  });

  // Null is the answer that there is no active year. While the query is loading, or after it
  // failed, the data is undefined, and the form is not blocked on that account.
  const hasNoYear = useActiveAcademicYear().data === null;
  // A missing year comes before all demands of the form, since filling in fields could not help.
  // It then appears twice, as the hint and as a note at the top.
  const unmet = hasNoYear ? NO_ACTIVE_YEAR : unmetDemand(demandsOfEnrolment(form, isReenrolled));
  const submitLabel = isReenrolled ? 'إعادة التسجيل' : 'إنشاء الطالب';
  return (
    <FormPage
      hint={unmet}
      failure={error}
      submitLabel={isSubmitting ? '...جارٍ الحفظ' : submitLabel}
      onSubmit={() => void save(form)}
      disabled={!!unmet || isSubmitting}
      submitTestID="student-submit"
    >
      {hasNoYear && <Note text={NO_ACTIVE_YEAR} />}
      {reenroll && (
        <Note
          text={`إعادة تسجيل طالب من ${reenroll.previousYearName ? ltr(reenroll.previousYearName) : 'سنة مؤرشفة'}: بياناته معبّأة من تسجيله السابق. اختر الصف للسنة الحالية، وراجع بقية الحقول.`}
        />
      )}
      <Text style={{ color: theme().ink2 }}>
        {isReenrolled ? 'كل الحقول إجبارية عدا كلمة المرور.' : 'كل الحقول إجبارية.'}
      </Text>
      <PersonalFields person={form} onChange={change} />
      <NewPlacementFields form={form} onChange={change} year={year} />
      <NewLoginFields form={form} onChange={change} isReenrolled={isReenrolled} />
    </FormPage>
  );
}

/**
 * The colours are read from the theme at each render, while the fixed measures stay in the style
 * sheet below.
 */
function Note({ text }: { text: string }) {
  const { primarySoft, ink } = theme();
  return (
    <View style={[styles.note, { backgroundColor: primarySoft }]}>
      <Text style={{ color: ink }}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({ note: { padding: 14, borderRadius: 12 } });
