/** @jest-environment node */
import { API_BASE_PATH } from './app';
import { testServer } from './testing/people';

/**
 * This body and the two below are the sound starting points. Each case spreads one and spoils a
 * single value, so the refusal can be put down to that value.
 */
const staffSettings = { lateToleranceMinutes: 5, dayWithoutClassesIsWorkday: false };
const entry = {
  direction: 'IN',
  category: 'DONATION',
  description: 'تبرّع',
  method: 'CASH',
  amount: 5,
  occurredAt: '2026-01-01',
};
const plan = {
  name: 'رسوم',
  totalAmount: 1000,
  installmentsCount: 2,
  firstDueDate: '2026-10-01',
  intervalMonths: 1,
  academicYearId: 'alnoor-year-current',
};
/**
 * The brackets balance, so the JSON is well formed and only its depth is extreme.
 */
const deep = '['.repeat(50_000) + ']'.repeat(50_000);
/**
 * Multipart lines end in CRLF. The helper writes the opening boundary only, so the first upload
 * below breaks off inside its file, and the second closes without having one.
 */
const form = (...lines: string[]) => ['--edge', ...lines].join('\r\n');
const filePart = 'Content-Disposition: form-data; name="file"; filename="a.pdf"';

// Columns are method, path, a part of the expected reason, and body. With intervalMonths at 12 *
// 8000, a second installment one interval after 2026-10-01 would fall in the year 10026.
test.each([
  ['PATCH', '/staff-attendance-settings', 'تسع خانات', { ...staffSettings, staffPinRangeStart: 2 ** 53 - 1 }],
  ['POST', '/finance/cash-entries', 'المبلغ أكبر من الممكن', { ...entry, amount: 2 ** 53 - 1 }],
  ['POST', '/finance/cash-entries', '1900', { ...entry, occurredAt: '1899-12-31' }],
  ['POST', '/finance/fee-plans', '2100', { ...plan, firstDueDate: '9999-12-01' }],
  ['POST', '/finance/fee-plans', 'موعد آخر قسط بعيد جداً', { ...plan, intervalMonths: 12 * 8000 }],
  ['POST', '/finance/fee-plans', 'تعذّرت قراءة الطلب', `{"name":${deep}}`],
  ['POST', '/student-documents', 'تعذّرت قراءة الملف', form(filePart, '', '%PDF-')],
  ['POST', '/student-documents', 'ليس ملف PDF', form('--edge--')],
] as const)('%s %s refuses with "%s"', async (method, path, reason, body) => {
  const { app, signIn } = await testServer();
  const { tokens } = await signIn(`${path === '/student-documents' ? 'archivist' : 'admin'}@alnoor.test`);
  // String bodies are sent as they are, because stringifying them would turn the broken input into
  // a valid JSON string.
  const isForm = path === '/student-documents';
  const { statusCode, body: answer } = await app.inject({
    method,
    url: API_BASE_PATH + path,
    headers: {
      authorization: `Bearer ${tokens.accessToken}`,
      'content-type': isForm ? 'multipart/form-data; boundary=edge' : 'application/json',
    },
    payload: typeof body === 'string' ? body : JSON.stringify(body),
  });
  // Compared as a pair, so a failure shows the answer's text beside its status.
  expect([statusCode, answer]).toEqual([400, expect.stringContaining(reason)]);
});
