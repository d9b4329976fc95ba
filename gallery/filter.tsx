/*
 * Shows the filter tray three times: complete, with search alone and with groups alone. Search
 * text, section and state live in the page, and the trays report changes through its setters, so a
 * choice made in one tray with groups also appears in the other. The choices filter nothing, and
 * the summary is fixed text.
 */
import { useState } from 'react';

import { DButton } from '../ui/board';
import { EraserHost } from '../ui/overlays';
import { FilterTray, type FilterGroup } from '../ui/pickers';
import { Shown } from './Shown';

/**
 * The first option carries null, so the section state is string | null, while the states use the
 * plain string 'all' for their first option.
 */
const sections = [
  { value: null, label: 'كل الشعب' },
  { value: '7a', label: 'السابع — الشعبة الأولى' },
  { value: '7b', label: 'السابع — الشعبة الثانية' },
];
const states = [
  { value: 'all', label: 'الكل' },
  { value: 'active', label: 'نشط' },
  { value: 'left', label: 'منقول' },
];

export default function FilterPage() {
  const [text, setText] = useState('ليلى');
  const [section, setSection] = useState<string | null>('7b');
  const [state, setState] = useState('all');
  const groups: FilterGroup[] = [
    { key: 'section', title: 'الشعبة', options: sections, value: section, onChange: setSection },
    { key: 'state', title: 'الحالة', options: states, value: state, onChange: setState },
  ];
  // The second tray spreads this object but overrides value with '', so typing there writes to
  // text and appears in the first tray.
  const search = { value: text, onChange: setText, placeholder: 'ابحث بالاسم أو الرقم', testID: 'search' };
  return (
    <>
      <Shown name="FilterTray: search, filters, summary and an action">
        <FilterTray
          search={search}
          groups={groups}
          summary="24 طالباً"
          actions={<DButton small label="تحديد" variant="ghost" />}
        />
      </Shown>
      <Shown name="Search alone">
        <FilterTray search={{ ...search, value: '' }} testID="search-only" />
      </Shown>
      <Shown name="Filters alone">
        <FilterTray groups={groups} testID="filters-only" />
      </Shown>
      <EraserHost />
    </>
  );
}
