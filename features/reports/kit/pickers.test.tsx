/*
 * Drives the two pickers as a user would, through roles, labels and test ids. The scope picker is
 * opened, narrowed to a grade, searched and read back from the label of its field. The section
 * picker is rendered only in its failed and loading states.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { useState } from 'react';

import { renderInApp } from '../../../core/testing';
import { ReportScopePicker, SectionPicker } from '.';
import type { ReportScope } from './scope';

/**
 * The grade's id falls back to its name, so sections 1 and 2 share one grade.
 */
const section = (id: string, name: string, gradeName: string | null, gradeId = gradeName) => ({
  id,
  name,
  gradeId,
  gradeName,
  gradeOrder: null,
});
const OPTIONS = [section('1', 'أ', 'التاسع'), section('2', 'ب', 'التاسع'), section('3', 'أ', 'العاشر')];

const press = (name: string | RegExp) => fireEvent.press(screen.getByRole('button', { name }));
/**
 * The field's accessibility label includes the chosen scope, so it shows what the picker reported.
 */
const scopeField = () => screen.getByTestId('report-scope').props.accessibilityLabel;

/**
 * ReportScopePicker gets its value from outside, so this wrapper keeps the state that a choice
 * changes.
 */
function Picker({ allowWide }: { allowWide: boolean }) {
  const [scope, setScope] = useState<ReportScope | null>(null);
  return <ReportScopePicker options={OPTIONS} value={scope} onChange={setScope} allowWide={allowWide} />;
}

it('offers the institute, a whole grade and sections, and keeps the grade for the next time', () => {
  renderInApp(<Picker allowWide />);
  fireEvent.press(screen.getByTestId('report-scope'));
  press('العاشر');
  expect(screen.queryByText('كل المعهد')).toBeNull();
  press(/^كل العاشر/);
  expect(scopeField()).toBe('نطاق التقرير: العاشر · كل الشعب');

  fireEvent.press(screen.getByTestId('report-scope'));
  // The tenth grade is still the filter after reopening, which hides the sections of the ninth.
  expect(screen.queryByText('التاسع · ب')).toBeNull();
  press('كل الصفوف');
  // The spaces around the search text must not matter, and the grade and the section are matched
  // as one label.
  fireEvent.changeText(screen.getByLabelText('ابحث عن صف أو شعبة'), ' التاسع · ب ');
  expect(screen.queryByText('كل المعهد')).toBeNull();
  press('التاسع · ب');
  expect(scopeField()).toBe('نطاق التقرير: التاسع · ب');
});

it('offers only sections to users who see just some of them', () => {
  renderInApp(<Picker allowWide={false} />);
  fireEvent.press(screen.getByTestId('report-scope'));
  press('العاشر');
  expect(screen.queryByText(/^كل العاشر/)).toBeNull();
});

it.each(['chips', 'dropdown'] as const)('reads the sections again when they failed to come, as %s', (variant) => {
  const retry = jest.fn();
  // Both pickers share these props and have no options; only isError and loading tell them apart.
  const picker = { options: [], value: null, onChange: jest.fn(), variant };
  renderInApp(
    <>
      <SectionPicker {...picker} isError onRetry={retry} />
      <SectionPicker {...picker} loading />
    </>,
  );
  press(/تعذّر تحميل الشعب — اضغط للمحاولة/);
  expect(retry).toHaveBeenCalledTimes(1);
  screen.getByText('…جارٍ التحميل');
});
