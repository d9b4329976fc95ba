/*
 * Seeds the notification list of one sample guardian with 34 messages: 14 written by hand and 20
 * generated. Both tables run from newest to oldest, and the seeding reverses them, so that ids and
 * insertion follow time as they do for messages sent by `notify`. Times are relative to the
 * institute's clock, so the samples keep their age whenever the server starts.
 */
import type { Feature } from '../institute';
import { daysBefore } from '../sample/times';

/** Days ago, hour, minute, category, title, body. */
type MessageRow = [number, number, number, string, string, string];

/** To the guardian of two: the twelve newest are unread, and one has a category that the app doesn't know. */
const recent: MessageRow[] = [
  [0, 8, 5, 'attendance', 'تأخّر كريم', 'وصل كريم إلى المدرسة اليوم الساعة 8:05.'],
  [0, 7, 40, 'calendar', 'غداً دوام عادي', 'يبدأ الدوام غداً في الساعة 7:45 كالمعتاد.'],
  [1, 23, 50, 'general', 'تعديل على موعد الاجتماع', 'نُقل اجتماع أولياء الأمور إلى الساعة الخامسة مساءً.'],
  [1, 13, 15, 'assessments', 'علامة جديدة لجنى', 'صدرت نتيجة اختبار الرياضيات الأول.'],
  [1, 9, 30, 'behavior', 'ملاحظة إيجابية لكريم', 'ساعد كريم زملاءه في حصة المختبر.'],
  [2, 12, 0, 'finance', 'قسط مستحق', 'يستحق القسط الثاني لجنى خلال أسبوع.'],
  [2, 8, 10, 'attendance', 'غياب جنى', 'لم تُسجَّل جنى حاضرة في الحصة الأولى.'],
  [3, 10, 20, 'transport', 'تغيير في خط الحافلة', 'تتوقف الحافلة الثالثة عند الحديقة بدل الساحة.'],
  [4, 11, 45, 'assessments', 'اختبار قادم', 'اختبار اللغة العربية لكريم يوم الأحد.'],
  [5, 9, 0, 'calendar', 'رحلة مدرسية', 'رحلة الصف التاسع إلى المتحف الأسبوع القادم.'],
  [6, 14, 30, 'general', 'اجتماع أولياء الأمور', 'ندعوكم إلى اجتماع أولياء الأمور مساء الخميس.'],
  [6, 8, 0, 'finance', 'شكراً لكم', 'وصلتنا دفعة كريم.'],
  [7, 10, 0, 'behavior', 'ملاحظة لكريم', 'نسي كريم دفتر الرياضيات للمرة الثانية.'],
  [7, 8, 5, 'attendance', 'تأخّر كريم', 'وصل كريم إلى المدرسة الساعة 8:05.'],
];
const UNREAD = 12;

/** One for each of the days before. */
const older = Array.from({ length: 20 }, (_, index): MessageRow => {
  // Continues where the rows above end, at 7 days: index 0 is assignment 20 from 8 days ago, index
  // 19 is assignment 1 from 27 days ago.
  return [8 + index, 13, 30, 'assessments', 'واجب جديد', `أُضيف الواجب رقم ${20 - index} في الرياضيات.`];
});

export const samples: Feature['samples'] = {
  // After the reversal the unread ones are at the end: with 34 rows, indexes 0 to 21 count as read
  // at the moment they were created, and 22 to 33 stay unread.
  alnoor: ({ announcements, clock, notifications }) =>
    [...recent, ...older].reverse().forEach(([daysAgo, hour, minute, category, title, body], index, { length }) => {
      const createdAt = daysBefore(clock, daysAgo, hour, minute);
      // Two digits keep the ids in the same order as text and as numbers, from 01 for the oldest
      // to 34 for the newest.
      const id = String(index + 1).padStart(2, '0');
      announcements.add({ id: `announcement-${id}`, title, body, category, createdAt });
      notifications.add({
        id: `notification-${id}`,
        announcementId: `announcement-${id}`,
        userId: 'alnoor-guardian',
        readAt: index < length - UNREAD ? createdAt : null,
      });
    }),
};
