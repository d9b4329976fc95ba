/*
 * Shows the email, the phone and the state of the account linked to a student, or one line when no
 * account is linked.
 */
import { ltr } from '../../../../core/text/arabic';
import { Text, theme } from '../../../../ui';
import { Badge, InfoRow } from '../../../../ui/student';
import type { Student } from '../../records';
import { MISSING } from '../../labels';
import { Section } from './Section';

/**
 * The email and the phone may each be missing. They are tested before ltr is applied, so null
 * never reaches it and MISSING is shown instead.
 */
export const LoginAccount = ({ student: { user } }: { student: Student }) => (
  <Section title="حساب الدخول">
    {user ? (
      <>
        <InfoRow label="البريد الإلكتروني" value={user.email ? ltr(user.email) : MISSING} />
        <InfoRow label="رقم الهاتف" value={user.phone ? ltr(user.phone) : MISSING} />
        <InfoRow
          label="الحساب"
          valueNode={user.isActive ? <Badge label="مفعّل" tone="success" /> : <Badge label="معطّل" />}
          last
        />
      </>
    ) : (
      <Text style={{ color: theme().ink2 }}>لا حساب دخول مربوط بهذا الطالب.</Text>
    )}
  </Section>
);
