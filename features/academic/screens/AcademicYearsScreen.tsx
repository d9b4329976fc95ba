/*
 * Lists the institute's years and lets an admin create, edit, delete, activate or archive them.
 * Each switch goes through a confirmation text, then the mutation, and ends in a message made from
 * the server's report. The screen also looks after the viewed year that other screens share, and
 * clears it when it is deleted or when a year is activated. While one switch is pending, no other
 * is offered.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';

import { dayOf } from '../../../core/dates';
import { ltr } from '../../../ui';
import { LoadingLine } from '../../../ui/kit';
import { type OwnAction, RecordList } from '../../../ui/lists';
import { useAcademicYears, useActivateAcademicYear, useArchiveAcademicYear, useDeleteAcademicYear } from '../queries';
import type { AcademicYear } from '../records';
import type { AcademicAdminRoutes } from '../routes';
import { describeSwitch } from '../parts/yearSwitch';
import { useSetViewedYear, useViewedYear } from '../viewedYear';

/** Isolates the name as left-to-right text, or "2026-2027" would appear as "2027-2026" in an Arabic sentence. */
const quoted = ({ name }: AcademicYear) => `"${ltr(name)}"`;

/**
 * A confirmation is a single string, so blank lines have to separate its parts.
 */
const paragraphs = (...texts: string[]) => texts.join('\n\n');

/** The institute's years: which one is active decides what the rest of the app shows. */
export function AcademicYearsScreen({ navigation }: NativeStackScreenProps<AcademicAdminRoutes, 'AcademicYears'>) {
  // The promise form is needed because the action goes on with the report that the switch returns.
  const { mutateAsync: activate, isPending: isActivating } = useActivateAcademicYear();
  const { mutateAsync: archive, isPending: isArchiving } = useArchiveAcademicYear();
  // Covers both mutations, because activating one year and archiving another would each change
  // which year is active.
  const isSwitching = isActivating || isArchiving;
  const { mutateAsync: remove } = useDeleteAcademicYear();
  const viewed = useViewedYear();
  const setViewedYear = useSetViewedYear();

  // The deletion comes first: if the server refuses it, the error leaves this function and the
  // viewed year stays chosen.
  const removeYear = async ({ id }: AcademicYear) => {
    await remove(id);
    // Or other screens would go on listing records of the deleted year, and stay empty.
    if (viewed?.id === id) setViewedYear(null);
  };

  // Offered for the active year only. Afterwards no year is active until one is activated.
  const archiving = (year: AcademicYear): OwnAction => ({
    label: 'أرشفة السنة',
    style: 'destructive',
    confirmMessage: paragraphs(
      `أرشفة ${quoted(year)}؟`,
      'ستختفي شعبها وطلابها من القوائم، ولن تبقى أي سنة نشطة — فيتعذّر تسجيل طلاب أو إنشاء شعب حتى تُفعّل سنة أخرى.',
      'تُعطَّل حسابات طلابها وأولياء أمورهم (عدا من له ابن في سنة أخرى جارية)، وتعود تلقائياً عند إعادة تسجيلهم.',
      'لا يُحذف أي بيان: كل شيء يبقى مقروءاً بعد إعادة تفعيل السنة.',
    ),
    // The message is put together only after the server has answered; a failed request rejects run
    // before there is any text.
    run: async () => describeSwitch(`أُرشفت ${quoted(year)}.`, 'ما صار خارج العرض:', await archive(year.id)),
    errorTitle: 'تعذّرت الأرشفة',
  });

  // Offered for each year that isn't active. One call is enough, with no archiving of the current
  // year beforehand.
  const activation = (year: AcademicYear): OwnAction => ({
    label: 'تفعيل السنة',
    confirmMessage: paragraphs(
      `تفعيل ${quoted(year)}؟`,
      'ستُصبح السنة الجارية، وتُؤرشف السنة النشطة الحالية (إن وُجدت) فتختفي شعبها وطلابها من القوائم وتُعطَّل حساباتهم.',
      'حسابات هذه السنة التي عُطِّلت بأرشفتها سابقاً تعود للعمل.',
      'لا يُحذف أي بيان.',
    ),
    run: async () => {
      // The viewed year is cleared only after this succeeds, so a failed activation leaves the
      // other screens on the year they had.
      const report = await activate(year.id);
      // Other screens now show the active year, whichever was viewed before.
      setViewedYear(null);
      // The report comes from the activation itself, so clearing the viewed year in between
      // doesn't affect the counts.
      return describeSwitch(`${quoted(year)} صارت السنة النشطة.`, 'ما صار معروضاً:', report);
    },
    errorTitle: 'تعذّر التفعيل',
  });

  // The extra actions depend on the state of the row: the active year can be archived, another one
  // activated, and during a switch the list is empty. The header shows the loading line for just
  // as long. Since the switch mutations end refreshed, that time includes reading the lists again.
  return (
    <RecordList
      query={useAcademicYears()}
      renderTitle={({ name }) => name}
      renderSubtitle={({ startDate, endDate, isActive }) =>
        `${ltr(`${dayOf(startDate)} → ${dayOf(endDate)}`)} · ${isActive ? 'نشطة' : 'مؤرشفة'} · اضغط للخيارات`
      }
      header={isSwitching && <LoadingLine text="...جارٍ تبديل السنة وقراءة قوائمها" />}
      emptyText="لا توجد سنوات دراسية."
      createLabel="＋ سنة أكاديمية جديدة"
      onCreate={() => navigation.navigate('CreateAcademicYear')}
      onEdit={(item) => navigation.navigate('EditAcademicYear', { item })}
      onDelete={removeYear}
      deleteMessage={(year) =>
        paragraphs(
          `حذف السنة الدراسية ${quoted(year)} نهائياً؟`,
          'الحذف يُرفض إن كانت نشطة أو تحمل شعباً أو طلاباً — للإنهاء استخدم «أرشفة السنة».',
        )
      }
      extraActions={(year) => (isSwitching ? [] : [year.isActive ? archiving(year) : activation(year)])}
    />
  );
}
