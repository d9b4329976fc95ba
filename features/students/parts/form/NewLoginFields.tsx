/*
 * Asks for the phone, the email and the password of a student who is being enrolled, and passes
 * each change to the parent. The marks here are milder than demandsOfEnrolment: an empty field
 * isn't marked, though the phone and the email are still demanded there. So a new form doesn't
 * open full of errors.
 */
import { Text, theme } from '../../../../ui';
import { emailInput, FormSection, TextField } from '../../../../ui/formkit';
import { PhoneField } from '../../../../ui/phone';
import { isValidPhoneForCountry } from '../../../../core/phone';
import { isEmail, isPasswordValid, type NewStudentForm } from '../../newStudentForm';

interface Props {
  form: NewStudentForm;
  /**
   * Gets only the changed field, to be merged into the form.
   */
  onChange: (changes: Partial<NewStudentForm>) => void;
  /** The student is enrolled again and already has an account. */
  isReenrolled: boolean;
}

/**
 * The password "abc" is marked, because 3 characters are fewer than 8. An empty one isn't marked,
 * but only for a student who is enrolled again does it also pass isPasswordValid.
 */
export function NewLoginFields({ form: { phone, email, password }, onChange, isReenrolled }: Props) {
  return (
    <FormSection title="حساب الدخول">
      <PhoneField
        label="هاتف الطالب"
        value={phone}
        onChangeText={(text) => onChange({ phone: text })}
        error={phone.trim() && !isValidPhoneForCountry(phone) ? 'أدخل رقم هاتف صحيح.' : undefined}
        testID="student-phone"
      />
      <TextField
        label="البريد الإلكتروني"
        placeholder="student@example.com"
        {...emailInput}
        value={email}
        onChangeText={(text) => onChange({ email: text })}
        invalid={email.trim() !== '' && !isEmail(email)}
        testID="student-email"
      />
      <TextField
        label="كلمة المرور"
        hint={isReenrolled ? 'اتركها فارغة للإبقاء على كلمة المرور الحالية' : '8 أحرف على الأقل'}
        secureTextEntry
        value={password}
        onChangeText={(text) => onChange({ password: text })}
        invalid={password !== '' && !isPasswordValid(password, isReenrolled)}
        testID="student-password"
      />
      <Text style={{ fontSize: 12.5, color: theme().ink2 }}>
        يُنشأ للطالب حساب مستخدم (دور STUDENT) ويظهر في جدول المستخدمين، ويقدر يسجّل الدخول بالبريد وكلمة المرور أو برمز
        تحقق على الهاتف.
      </Text>
    </FormSection>
  );
}
