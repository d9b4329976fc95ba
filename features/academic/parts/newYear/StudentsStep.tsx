import { getErrorMessage } from '../../../../core/http/errors';
import { EmptyNote, ErrorView, GroupCard, Row, Text, theme } from '../../../../ui';
import { useStudentsOfYear } from '../../queries';
import { useSheet } from '../../../../ui/overlays/useSheet';
import { AssignToSectionSheet } from './AssignToSectionSheet';
import { Notice } from './Notice';
import { StepHeading } from './StepHeading';
import type { NewSection } from './useNewYear';

/** Moves students of the current year into the sections made for the new one. */
export function StudentsStep({ yearId, sections }: { yearId: string; sections: NewSection[] }) {
  const assigned = useStudentsOfYear({ academicYearId: yearId });
  const sheet = useSheet<NewSection>();
  const countOf = (section: NewSection) => assigned.data?.filter(({ sectionId }) => sectionId === section.id).length;
  return (
    <>
      <StepHeading
        title="أسند الطلاب لشعبهم"
        hint="اضغط شعبة لاختيار طلابها من السنة الجارية. يمكنك التخطّي والإسناد لاحقاً من «إسناد طلاب لشعبة»."
      />
      <Notice
        tone="warning"
        text="إسناد طالب لشعبة في السنة الجديدة ينقله إليها ويُخرجه من قوائم السنة الجارية (الحضور والدرجات). أسنِد عند بداية السنة الجديدة."
      />
      {assigned.error && (
        <ErrorView message={getErrorMessage(assigned.error)} onRetry={() => void assigned.refetch()} />
      )}
      {sections.length === 0 && <EmptyNote icon="grid" text="لم تُنشأ شعب في هذه السنة بعد." />}
      <GroupCard bare>
        {sections.map((section) => (
          <Row
            key={section.id}
            testID={`year-assign-${section.id}`}
            title={section.label}
            subtitle={assigned.data ? `${countOf(section)} طالباً` : '…'}
            trailing={<Text style={{ color: theme().primaryText }}>إضافة طلاب</Text>}
            onPress={() => sheet.open(section)}
          />
        ))}
      </GroupCard>
      {sheet.subject && (
        <AssignToSectionSheet
          key={sheet.opening}
          visible={sheet.visible}
          onClose={sheet.onClose}
          section={sheet.subject}
        />
      )}
    </>
  );
}
