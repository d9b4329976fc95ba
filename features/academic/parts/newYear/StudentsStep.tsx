/*
 * The wizard step that lists the new year's sections with their student counts and opens a sheet
 * for filling the pressed one. The sections come from the caller, whereas the counts come from a
 * query on the year. If the new year doesn't come after the active one, a warning replaces the
 * list, as no students move up into it.
 */
import { EmptyNote, GroupCard, Notice, Row, Text, theme } from '../../../../ui';
import { Loaded } from '../../../../ui/lists';
import { useSheet } from '../../../../ui/overlays';
import { useAcademicYears, useSectionsOfYear } from '../../queries';
import { activeYearOf, isAfterActiveYear } from '../../rules';
import { MovingUpNotice } from '../MovingUpNotice';
import { AssignToSectionSheet } from './AssignToSectionSheet';
import { StepHeading } from './StepHeading';
import type { NewSection } from './useNewYear';

/** Moves students of the current year into the sections made for the new one. */
export function StudentsStep({ yearId, sections }: { yearId: string; sections: NewSection[] }) {
  const { data: years } = useAcademicYears();
  const sectionsNow = useSectionsOfYear(yearId);
  const sheet = useSheet<NewSection>();
  // True only if there is an active year and the new one doesn't follow it. Without an active year
  // there is nothing to compare with, so the list isn't held back.
  const isOver = !!activeYearOf(years) && !isAfterActiveYear(years, yearId);
  // Looks the section up in the queried list, since the count belongs to what is stored now. A
  // section not found there counts as 0.
  const countOf = (sectionId: string) => sectionsNow.data?.find(({ id }) => id === sectionId)?.studentCount ?? 0;
  // The sheet's key changes with `sheet.opening`, which gives it the fresh state it needs: picks
  // and search from one section don't carry over to the next.
  return (
    <>
      <StepHeading
        title="أسند الطلاب لشعبهم"
        hint="اضغط شعبة لاختيار طلابها من السنة الجارية. يمكنك التخطّي والإسناد لاحقاً من «إسناد طلاب لشعبة»، قبل تفعيل السنة الجديدة."
      />
      {isOver ? (
        <Notice tone="warning">هذه السنة لا تبدأ بعد السنة الجارية، فلا يُنقل إليها طلابها.</Notice>
      ) : (
        <MovingUpNotice />
      )}
      {sections.length === 0 && <EmptyNote icon="grid" text="لم تُنشأ شعب في هذه السنة بعد." />}
      {!isOver && sections.length > 0 && (
        <Loaded query={sectionsNow}>
          {() => (
            <GroupCard bare>
              {sections.map((section) => (
                <Row
                  key={section.id}
                  testID={`year-assign-${section.id}`}
                  title={section.label}
                  subtitle={`${countOf(section.id)} طالباً`}
                  trailing={<Text style={{ color: theme().primaryText }}>إضافة طلاب</Text>}
                  onPress={() => sheet.open(section)}
                />
              ))}
            </GroupCard>
          )}
        </Loaded>
      )}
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
