/*
 * Enrols a student by filling in the form on the page. Names, class and contact details come from
 * the caller, while birth date, gender and password are fixed.
 */
import type { Page } from '@playwright/test';

import { expect } from './journey';

interface NewStudent {
  names: Record<'firstName' | 'fatherName' | 'lastName' | 'motherName', string>;
  grade: string;
  section: string;
  phone: string;
  email: string;
}

/** Starts and ends on the secretary's home. The student gets the password of all sample accounts. */
export async function enrolStudent(page: Page, { names, grade, section, phone, email }: NewStudent) {
  await page.getByTestId('quick-new-student').click();
  // The keys become part of the test IDs: firstName fills "student-firstName". Renaming a key
  // therefore breaks the lookup.
  for (const [part, name] of Object.entries(names)) await page.getByTestId(`student-${part}`).fill(name);
  await page.getByRole('button', { name: /^تاريخ الميلاد/ }).click();
  await page.getByRole('button', { name: /^اختيار السنة/ }).click();
  await page.getByTestId('cal-prev').click();
  await page.getByRole('button', { name: '2014', exact: true }).click();
  await page.getByRole('button', { name: 'أيار' }).click();
  // Names match by substring unless exact is set, so the 15th and the 25th would match "5 أيار
  // 2014" too.
  await page.getByRole('button', { name: '5 أيار 2014', exact: true }).click();
  await page.getByTestId('student-gender-FEMALE').click();
  await page.getByRole('button', { name: /^الصف:/ }).click();
  await page.getByRole('radio', { name: grade }).click();
  await page.getByRole('button', { name: /^الشعبة/ }).click();
  await page.getByRole('radio', { name: section, exact: true }).click();
  await page.getByTestId('student-phone').fill(phone);
  await page.getByTestId('student-email').fill(email);
  await page.getByTestId('student-password').fill('sample-pass');
  await page.getByTestId('student-submit').click();
  // Waiting for the home keeps the caller from going on while the form is still being sent.
  await expect(page.getByTestId('quick-new-student')).toBeVisible();
}
