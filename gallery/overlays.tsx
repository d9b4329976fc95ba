/*
 * Triggers alerts, the logout question, bottom sheets and the eraser from plain buttons. Alerts
 * and the eraser start through function calls, whereas both sheets are part of the page and follow
 * its state through visible.
 */
import { useState } from 'react';

import { playEraser } from '../core/http/eraser';
import { Text } from '../core/text/Text';
import { theme } from '../core/theme/engine';
import { DButton } from '../ui/board';
import { TextField } from '../ui/inputs';
import { BottomSheet, confirmLogout, showAppAlert } from '../ui/overlays';
import { Shown } from './Shown';

/**
 * Confirming the first alert requests the second from inside the button's own handler, so one
 * alert follows directly on another. The cancel button carries no handler.
 */
const askTwice = () =>
  showAppAlert('حذف السنة الدراسية؟', 'ستُحذف الشعب والجداول معها.', [
    { text: 'إلغاء', style: 'cancel' },
    { text: 'حذف', style: 'destructive', onPress: () => showAppAlert('هل أنت متأكد؟', 'لا يمكن التراجع عن الحذف.') },
  ]);

/**
 * More buttons than a usual alert: index 0 gives '2026-2027', index 13 gives '2013-2014', and
 * cancel makes fifteen. The undefined holds the place of the message, since the buttons are the
 * third argument.
 */
const askWhich = () =>
  showAppAlert('السنة الدراسية', undefined, [
    ...Array.from({ length: 14 }, (_, index) => ({ text: `${2026 - index}-${2027 - index}` })),
    { text: 'إلغاء', style: 'cancel' },
  ]);

/**
 * The short sheet's footer opens an alert without closing the sheet, which shows an alert over an
 * open sheet. The long sheet's thirty lines exceed the window, so its footer and scrolling can be
 * checked.
 */
export default function OverlaysPage() {
  // One value for both sheets, so at most one is visible; null hides both.
  const [sheet, setSheet] = useState<'short' | 'long' | null>(null);
  const close = () => setSheet(null);
  return (
    <>
      <Shown name="showAppAlert, confirmLogout">
        <DButton label="خطأ" onPress={() => showAppAlert('تعذّر الحفظ', 'تحقّق من الاتصال ثم أعد المحاولة.')} />
        <DButton label="تأكيد" variant="danger" onPress={askTwice} />
        <DButton label="اختيار" variant="soft" onPress={askWhich} />
        <DButton label="خروج" variant="ghost" onPress={() => confirmLogout(() => {})} />
      </Shown>
      <Shown name="BottomSheet: short, and longer than the window">
        <DButton label="نموذج" onPress={() => setSheet('short')} />
        <DButton label="نصّ طويل" onPress={() => setSheet('long')} />
      </Shown>
      <Shown name="EraserHost">
        <DButton label="امسح اللوح" icon="trash" onPress={playEraser} />
      </Shown>
      <BottomSheet
        visible={sheet === 'short'}
        title="ملاحظة جديدة"
        onClose={close}
        testID="short-sheet"
        footer={<DButton label="حفظ" onPress={() => showAppAlert('تعذّر الحفظ', 'الاسم مستعمل من قبل.')} />}
      >
        <TextField label="العنوان" />
        <TextField label="النص" multiline />
      </BottomSheet>
      <BottomSheet
        visible={sheet === 'long'}
        title="مساعدة"
        onClose={close}
        footer={<DButton label="فهمت" onPress={close} />}
      >
        {Array.from({ length: 30 }, (_, line) => (
          <Text key={line} style={{ color: theme().ink2, fontSize: 14 }}>
            السطر رقم {line + 1} من شرح طويل لا يتّسع له نصف الشاشة.
          </Text>
        ))}
      </BottomSheet>
    </>
  );
}
