import { canOpen, openNested, useAppNavigation } from '../../core/navigation';
import { GroupCard, Row, SectionLabel, Well } from '../../ui';
import { useFinanceVisible } from '../cashBox/roleRule';

type Props = { student: { id: string; fullName: string } };

/** The link from a student's file to their fees. Hidden from roles that may not see money or have no fee screens. */
export function StudentFeesLink({ student }: Props) {
  const navigation = useAppNavigation();
  const isVisible = useFinanceVisible();
  const way = [['Office', 'Finance', 'StudentFinance'] as const, ['Finance', 'StudentFinance'] as const].find(
    ([outermost]) => canOpen(navigation, outermost),
  );
  if (!isVisible || !way) return null;
  return (
    <>
      <SectionLabel>المالية</SectionLabel>
      <GroupCard>
        <Row
          leading={<Well icon="wallet" />}
          title="الرسوم والأقساط"
          subtitle="خطط الرسوم المُسنَدة، حالة الأقساط، وتسجيل الدفعات"
          onPress={() => openNested(navigation, way, { studentId: student.id, studentName: student.fullName })}
          testID="student-fees-link"
        />
      </GroupCard>
    </>
  );
}
