/*
 * Uses the help dialog as a person would: opens it, starts the step guide, closes it midway,
 * reopens it and finishes. Buttons are found by their Arabic accessible names, so rewording one
 * means changing it here too.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { InfoAction } from './InfoAction';

const OPEN = 'كيف تُستخدم هذه الشاشة؟';

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

it('leads through its guide, and starts over when it was left in the middle', () => {
  const guide = { title: 'دليل الصندوق', steps: ['١. الخطة', '٢. الأقساط'].map((title) => ({ title, body: title })) };
  render(
    <SafeAreaInsetsContext value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
      <InfoAction title="المساعدة" body="نقطة" guide={guide} />
    </SafeAreaInsetsContext>,
  );

  press(OPEN);
  press('ابدأ الدليل التفاعلي خطوة بخطوة');
  // `getByText` throws when nothing matches, so these bare calls are assertions.
  screen.getByText('خطوة 1 من 2');
  expect(screen.getByRole('button', { name: 'السابق' })).toBeDisabled();
  press('التالي');
  screen.getByText('خطوة 2 من 2');

  // Several buttons may carry this name; the first one is pressed.
  fireEvent.press(screen.getAllByRole('button', { name: 'إغلاق' })[0]!);
  expect(screen.queryByText('خطوة 2 من 2')).toBeNull();
  press(OPEN);
  // The reopened dialog begins with the help text, not with the step it was left at.
  screen.getByText('المساعدة');
  press('ابدأ الدليل التفاعلي خطوة بخطوة');
  press('التالي');
  press('تم');
  expect(screen.queryByText('خطوة 2 من 2')).toBeNull();
});
