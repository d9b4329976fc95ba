/*
 * Asks for confirmation, waits for pending moves, then publishes the plan and reports the result.
 * The caller gets ask and isPublishing but not publish itself, so publishing can't start without
 * the dialog. If a move failed, it stops silently, as that error has already been shown.
 */
import { useOneAtATime } from '../../../../core/useOneAtATime';
import { usePlace } from '../../../../core/usePlace';
import { showFailure } from '../../../../core/writes/news';
import { showAppAlert } from '../../../../ui';
import type { PublishResult, TimetablePlan } from '../../records';
import { usePublishPlan } from '../../queries';

/** Publishes the plan after a confirmation, once all moves are saved. */
export function usePublishing(plan: TimetablePlan, allSaved: () => Promise<boolean>, onDone: () => void) {
  const { mutateAsync: send } = usePublishPlan(plan.id);
  const rememberPlace = usePlace();
  const [publish, isPublishing] = useOneAtATime(async () => {
    // A published plan can't be changed, so all moves must be saved first.
    if (!(await allSaved())) return;
    const place = rememberPlace();
    try {
      const published = await send();
      // The summary is left out if the request resolves without a result.
      place.report('تم الاعتماد', published && summaryOf(published.publishResult));
      onDone();
    } catch (error) {
      showFailure('تعذّر الاعتماد', error);
    }
  });

  const ask = () =>
    showAppAlert(
      'اعتماد النسخة النهائية',
      `ستُكتب ${plan.entries.length} حصة في جدول الحصص المعتمد، وتُستبدل الخطة المنشورة الحالية إن وُجدت. لا يمكن تعديل الخطة بعد الاعتماد.`,
      [
        { text: 'إلغاء', style: 'cancel' },
        { text: 'اعتماد', onPress: () => void publish() },
      ],
    );
  return { ask, isPublishing };
}

/**
 * The first line is always present; a count of 0 yields false, which the filter drops. With 200
 * published, 0 replaced, 3 detached and 0 removed, the summary has two lines: the 200 and the 3.
 */
const summaryOf = ({
  publishedLessons,
  replacedLessons,
  detachedAttendanceRecords,
  removedAttendanceRecords,
}: PublishResult) =>
  [
    `كُتبت ${publishedLessons} حصة في جدول الحصص.`,
    replacedLessons > 0 && `استُبدلت ${replacedLessons} حصة سابقة.`,
    detachedAttendanceRecords > 0 && `فُصل ربط ${detachedAttendanceRecords} سجل حضور عن حصصه القديمة — البيانات محفوظة.`,
    removedAttendanceRecords > 0 && `حُذف ${removedAttendanceRecords} سجل حصة يغنيه سجل يومي بنفس التاريخ.`,
  ]
    .filter(Boolean)
    .join('\n');
