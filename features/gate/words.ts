/*
 * Turns gate codes and device states into the Arabic words shown for them. The tables typed as a
 * `Record` over a union must cover the whole union, so a new direction, event type or subject
 * doesn't compile until it has a word here. `wordFor` handles values that are only known as
 * strings.
 */
import type { GateDirection, GateEvent, GateSubject } from './records';

export const directionWords: Record<GateDirection, string> = { IN: 'دخول', OUT: 'خروج', AUTO: 'تلقائي' };
export const eventWords: Record<GateEvent['type'], string> = { CHECK_IN: 'دخول', CHECK_OUT: 'خروج' };
export const subjectWords: Record<GateSubject, string> = { STUDENT: 'طالب', STAFF: 'معلّم' };
export const statusWords = { ACTIVE: 'نشط', INACTIVE: 'غير نشط' };
export const protocolWords = { ADMS: 'ADMS · بصمة فيزيائية', SMART_CLIENT: 'ذكي (Smart Client)' };

export const connectionWord = (online: boolean) => (online ? 'متصل' : 'غير متصل');
export const linkWord = (isActive: boolean) => (isActive ? 'مُفعَّل' : 'مُعطَّل');

/** An estimate of null means that the device is offline. */
export const expectedIn = (seconds: number | null, what: string) =>
  seconds == null ? 'يصل ردّ الجهاز حين يعود للاتصال' : `${what} خلال ~${seconds} ثانية`;

/** Unknown values are shown unchanged. */
export const wordFor = (words: Record<string, string>, value: string) => words[value] ?? value;
