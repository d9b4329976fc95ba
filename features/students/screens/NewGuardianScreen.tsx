/*
 * Collects a new guardian's personal data, children and optional login account, and creates them
 * with one request. The form state lives in the screen, while the picked students come from a hook
 * of their own. `demandsOfGuardian` checks both together, and `newGuardianBody` builds the request
 * from both. `Person` and `Login` keep no state and report each edit as a partial change.
 */
import { useState } from 'react';

import { isValidPhoneForCountry } from '../../../core/phone';
import { FEATURE_OTP_LOGIN } from '../../../core/featureFlags';
import { PhoneField, Text, theme } from '../../../ui';
import {
  emailInput,
  FormPage,
  FormSection,
  SwitchField,
  TextField,
  unmetDemand,
  useSaveAndLeave,
} from '../../../ui/formkit';
import {
  demandsOfGuardian,
  EMPTY_GUARDIAN,
  newGuardianBody,
  type NewGuardianForm,
  asksForPassword,
} from '../newGuardianForm';
import { isEmail, isLongEnough } from '../newStudentForm';
import { StudentPicker } from '../parts/StudentPicker';
import { usePickedStudents } from '../parts/usePickedStudents';
import { useCreateGuardian } from '../queries';

type Change = (changes: Partial<NewGuardianForm>) => void;

export function NewGuardianScreen() {
  const [form, setForm] = useState(EMPTY_GUARDIAN);
  // Merges into the latest state, not into the `form` of this render, so two changes made before
  // the next render are both kept.
  const change: Change = (changes) => setForm((others) => ({ ...others, ...changes }));
  // The ids are not part of `form`, so each function that needs the children gets them as a second
  // argument. Their order matters: as the hint below says, the first one picked gets this guardian
  // as the primary one.
  const { pickedIds, picker } = usePickedStudents();
  const { mutateAsync: createGuardian } = useCreateGuardian();
  const { save, isSubmitting, error } = useSaveAndLeave(createGuardian);
  // Worked out again on each render, so the button becomes available as soon as the last demand is
  // met. It is blocked during a save as well, which prevents a second guardian from a double
  // press.
  const unmet = unmetDemand(demandsOfGuardian(form, pickedIds));
  return (
    <FormPage
      hint={unmet}
      failure={error}
      submitLabel={isSubmitting ? '...جارٍ الحفظ' : 'إنشاء ولي الأمر'}
      onSubmit={() => void save(newGuardianBody(form, pickedIds))}
      disabled={!!unmet || isSubmitting}
      submitTestID="guardian-submit"
    >
      <Person form={form} onChange={change} />
      <FormSection title="الأبناء">
        <StudentPicker
          hint="إلزامي — ابن واحد على الأقل. أول ابن مُختار يصير وليَّ أمره الأساسي."
          markFirstPrimary
          {...picker}
        />
      </FormSection>
      <Login form={form} onChange={change} />
    </FormPage>
  );
}

/**
 * The phone number is marked as wrong only once something has been typed. A field that is empty or
 * holds only spaces shows no error, though the hint of the form may still ask for it.
 */
const Person = ({ form: { fullName, phone, relation }, onChange }: { form: NewGuardianForm; onChange: Change }) => (
  <FormSection title="بيانات وليّ الأمر">
    <TextField
      label="الاسم الكامل"
      value={fullName}
      onChangeText={(text) => onChange({ fullName: text })}
      testID="guardian-name"
    />
    <PhoneField
      label="رقم الهاتف"
      value={phone}
      onChangeText={(text) => onChange({ phone: text })}
      error={phone.trim() && !isValidPhoneForCountry(phone) ? 'أدخل رقم هاتف صحيح.' : undefined}
      testID="guardian-phone"
    />
    <TextField
      label="صلة القرابة (اختياري)"
      value={relation}
      onChangeText={(text) => onChange({ relation: text })}
      testID="guardian-relation"
    />
  </FormSection>
);

/** Switching the account off hides its fields, but keeps what was typed. */
function Login({ form, onChange }: { form: NewGuardianForm; onChange: Change }) {
  // The values come from the form of the screen, so they outlast the fields, which are unmounted
  // when the switch is off.
  const { createAccount, email, password } = form;
  // An email of spaces only counts as none: it is not marked as invalid, and the password stays
  // labelled as optional. With any other text, the email has to pass `isEmail`, and the label no
  // longer calls the password optional. A password is marked only when it is too short but not
  // empty.
  const hasEmail = email.trim() !== '';
  return (
    <FormSection title="حساب الدخول">
      <SwitchField
        label="إنشاء حساب دخول"
        value={createAccount}
        onValueChange={(isOn) => onChange({ createAccount: isOn })}
        testID="guardian-create-account"
      />
      {createAccount && (
        <>
          <Text style={{ fontSize: 13, color: theme().ink2 }}>
            {FEATURE_OTP_LOGIN
              ? 'الحساب يستخدم رقم الهاتف أعلاه لتسجيل الدخول برمز التحقق. أضف بريداً وكلمة مرور لتفعيل الدخول بهما أيضاً.'
              : 'الحساب يستخدم رقم الهاتف أعلاه أو البريد لتسجيل الدخول، مع كلمة مرور. بلا كلمة مرور لا يمكن تسجيل الدخول.'}
          </Text>
          <TextField
            label="البريد الإلكتروني (اختياري)"
            {...emailInput}
            value={email}
            onChangeText={(text) => onChange({ email: text })}
            invalid={hasEmail && !isEmail(email)}
            testID="guardian-email"
          />
          {asksForPassword(form) && (
            <TextField
              label={hasEmail ? 'كلمة المرور' : 'كلمة المرور (اختياري)'}
              placeholder="8 أحرف على الأقل"
              secureTextEntry
              value={password}
              onChangeText={(text) => onChange({ password: text })}
              invalid={password !== '' && !isLongEnough(password)}
              testID="guardian-password"
            />
          )}
        </>
      )}
    </FormSection>
  );
}
