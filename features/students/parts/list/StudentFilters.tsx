/*
 * Draws the search box, the section and status filters, the summary and the link that starts a
 * selection. It stores none of the values itself: they come in as props, and each edit goes out
 * through `onSearch` or `onFilter`. Only the sections to choose from are loaded here.
 */
import { FilterTray, TextLink } from '../../../../ui';
import { type SectionOption, useSectionOptions } from '../../../academic/sectionOptions';
import type { StudentListFilter } from './useStudentPages';

interface Props {
  search: string;
  onSearch: (text: string) => void;
  filter: StudentListFilter;
  /** Gets only what has changed, because clearing the filters calls it once for each of them. */
  onFilter: (change: Partial<StudentListFilter>) => void;
  summary?: string;
  /** Left out if there is nothing to select. */
  onSelect?: () => void;
}

/**
 * `as const` keeps the values as literals, so that they fit the `status` type of
 * `StudentListFilter`.
 */
const statuses = [
  { value: 'ALL', label: 'الكل' },
  { value: 'ACTIVE', label: 'نشط' },
  { value: 'INACTIVE', label: 'غير نشط' },
] as const;

/** "الأول · أ" for the section "أ" of "الصف الأول". */
const labelOf = ({ name, gradeName }: SectionOption) =>
  gradeName ? `${gradeName.replace(/^الصف\s+/, '')} · ${name}` : name;

export function StudentFilters({ search, onSearch, filter, onFilter, summary, onSelect }: Props) {
  // While there is no data, the list is empty and the filter offers only the entry for all
  // sections.
  const { data: sections = [] } = useSectionOptions('students');
  return (
    <FilterTray
      testID="students"
      search={{
        value: search,
        onChange: onSearch,
        placeholder: 'ابحث بالاسم أو الرقم الأكاديمي…',
        testID: 'students-search',
      }}
      groups={[
        {
          key: 'section',
          title: 'الشعبة',
          options: [
            { value: null, label: 'كل الشعب' },
            ...sections.map((section) => ({ value: section.id, label: labelOf(section) })),
          ],
          value: filter.sectionId,
          // Sends the section alone, so the chosen status survives. Null stands for all sections.
          onChange: (sectionId: string | null) => onFilter({ sectionId }),
        },
        {
          key: 'status',
          title: 'الحالة',
          options: statuses,
          value: filter.status,
          onChange: (status: StudentListFilter['status']) => onFilter({ status }),
        },
      ]}
      summary={summary}
      actions={onSelect && <TextLink label="تحديد" onPress={onSelect} testID="students-start-selection" />}
    />
  );
}
