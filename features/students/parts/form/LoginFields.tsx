/*
 * Edits the login account of an existing student: the email, the phone, a new password and whether
 * the account is enabled. Without a linked user a line of text stands in for the fields. The
 * fields keep no state; each reports its own change to the parent, which holds the form.
 */
import { PhoneField, Text, theme } from '../../../../ui';
import { emailInput, FormInput, FormSection, SwitchField, TextField } from '../../../../ui/formkit';
import { FieldFrame } from '../../../../ui/inputs';
import { isEmailValid, isNewPasswordValid, isPhoneValid, type StudentForm } from '../../studentForm';
import type { Student } from '../../records';

interface Props {
  student: Student;
  form: StudentForm;
  /**
   * Gets only the changed field, so the parent must merge it into the form: a change of the email
   * comes without the phone or the password.
   */
  onChange: (changes: Partial<StudentForm>) => void;
}

/**
 * The stored student decides here and not the form, because without a user there is no account
 * that the changes could be sent to.
 */
export const LoginFields = (props: Props) => (
  <FormSection title="حساب الدخول">
    {props.student.user ? (
      <AccountFields {...props} />
    ) : (
      <FieldFrame kind="form" label="حساب دخول الطالب">
        <Text style={{ color: theme().ink2 }}>لا حساب مربوط بهذا الطالب — لا بيانات دخول لتعديلها.</Text>
      </FieldFrame>
    )}
  </FormSection>
);

/**
 * The checks run on each render, so a field is marked while the user types. The check of the phone
 * also gets the stored student, unlike those of the email and the password, which judge the text
 * alone.
 */
const AccountFields = ({ student, form: { email, phone, password, isActive }, onChange }: Props) => (
  <FieldFrame
    kind="form"
    label="حساب دخول الطالب"
    hint="اترك حقل البريد أو الهاتف فارغاً لمسحه — لا يمكن مسحهما معاً. تغيير الهاتف أو كلمة المرور يسجّل خروج الطالب من كل الأجهزة."
  >
    <FormInput
      placeholder="البريد الإلكتروني"
      {...emailInput}
      value={email}
      onChangeText={(text) => onChange({ email: text })}
      invalid={!isEmailValid(email)}
      testID="student-email"
    />
    <PhoneField
      label="رقم الهاتف"
      value={phone}
      onChangeText={(text) => onChange({ phone: text })}
      error={isPhoneValid(phone, student) ? undefined : 'أدخل رقم هاتف صحيح.'}
      testID="student-phone"
    />
    <TextField
      label="كلمة مرور جديدة (اتركها فارغة للإبقاء على الحالية)"
      secureTextEntry
      value={password}
      onChangeText={(text) => onChange({ password: text })}
      invalid={!isNewPasswordValid(password)}
      testID="student-password"
    />
    <SwitchField
      label="الحساب مفعّل"
      value={isActive}
      onValueChange={(isOn) => onChange({ isActive: isOn })}
      testID="student-account-active"
    />
  </FieldFrame>
);
