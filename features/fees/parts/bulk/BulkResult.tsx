/*
 * Reports how a bulk assignment went: the number of students assigned, totals for the scope, and a
 * breakdown of those skipped. It only displays a finished result; closing or starting another
 * batch is left to the callbacks. Parts with nothing to tell, such as replaced plans, skipped
 * students or a stop message, are left out.
 */
import { StyleSheet, View } from 'react-native';

import { formatMoney } from '../../../../core/money';
import { readable, theme } from '../../../../core/theme/engine';
import { Button, Card, ltr, Notice, Screen, SectionLabel, Text } from '../../../../ui';
import { Ionicon, type IoniconName } from '../../../../ui/icons';
import { DetailRow, OVERDUE_COLOR, PAID_COLOR, PARTIAL_COLOR } from '../../../../ui/money';
import type { BulkAssignResult } from '../../records';

interface Props {
  /**
   * Required means that the caller must fill in the optional fields first. The code below compares
   * the counts and reads list lengths without checking for missing values.
   */
  result: Required<BulkAssignResult>;
  /** Why the remaining requests weren't sent. */
  stopped?: string;
  onClose: () => void;
  onAnother: () => void;
}

/** The result of a bulk assignment, with the number of skipped students by reason. */
export function BulkResult({ result, stopped, onClose, onAnother }: Props) {
  const { primaryText, ink, ink2 } = theme();
  const { assigned } = result;
  // The icon turns green as soon as one student was assigned, even if others were skipped; with 0
  // it is a neutral information mark. A stop message is added below the figures and doesn't
  // replace them, since part of the batch may have gone through. The double negation on stopped
  // matters: an empty string would otherwise be rendered as bare text, which React Native doesn't
  // allow outside a Text.
  return (
    <Screen scroll edges={['left', 'right', 'bottom']}>
      <Card style={styles.head}>
        <Ionicon
          name={assigned > 0 ? 'checkmark-circle' : 'information-circle'}
          size={48}
          color={assigned > 0 ? readable(PAID_COLOR) : ink2}
        />
        <Text style={[styles.figure, { color: primaryText }]} testID="bulk-assigned">
          {assigned}
        </Text>
        <Text style={{ color: ink }}>{assigned === 1 ? 'طالب أُسنِدت له الخطة' : 'طالباً أُسنِدت لهم الخطة'}</Text>
      </Card>
      <Card>
        <DetailRow label="طلاب النطاق" value={result.requested} mono />
        <DetailRow label="الأقساط المُولَّدة" value={result.installmentsCreated} mono />
        <DetailRow label="إجمالي ما أُضيف على الذمم" value={formatMoney(result.totalAmountAssigned)} />
        {result.replacedPlans > 0 && <DetailRow label="خطط سابقة استُبدلت" value={result.replacedPlans} mono />}
      </Card>
      {result.skipped.length > 0 && <Skipped result={result} />}
      {!!stopped && <Notice tone="warning">{stopped}</Notice>}
      <Button label="تمّ" onPress={onClose} testID="bulk-close" />
      <Button label="إسناد دفعة أخرى" variant="secondary" onPress={onAnother} testID="bulk-another" />
    </Screen>
  );
}

/**
 * Rendered only if the skipped list has entries, but the numbers shown are the separate counters
 * for each reason.
 */
function Skipped({ result }: { result: Required<BulkAssignResult> }) {
  const { ink2 } = theme();
  // The array order is the order on screen. The label doubles as the React key, so no two reasons
  // may share one. Not-found students arrive as a list, hence the length instead of a counter.
  const reasons: SkipRowProps[] = [
    {
      label: 'الخطة مُسنَدة لهم مسبقاً',
      count: result.skippedAlreadyAssigned,
      icon: 'repeat-outline',
      color: ink2,
    },
    {
      label: 'حسابهم غير نشط',
      count: result.skippedNotActive,
      icon: 'person-remove-outline',
      color: readable(PARTIAL_COLOR),
    },
    {
      label: 'عليهم خطة أخصّ (شعبة أو طالب)',
      count: result.skippedHasSpecificPlan,
      icon: 'layers-outline',
      color: ink2,
    },
    {
      label: 'خطتهم الحالية عليها دفعات',
      count: result.skippedHasPayments,
      icon: 'lock-closed-outline',
      color: readable(PARTIAL_COLOR),
    },
    {
      label: 'غير موجودين',
      count: result.notFound.length,
      icon: 'help-circle-outline',
      color: readable(OVERDUE_COLOR),
    },
  ];
  // Reasons with a count of 0 are dropped: 3 already assigned, 0 inactive and 2 not found give two
  // rows.
  return (
    <>
      <SectionLabel>المتخطَّون</SectionLabel>
      <Card>
        {reasons
          .filter(({ count }) => count > 0)
          .map((reason) => (
            <SkipRow key={reason.label} {...reason} />
          ))}
      </Card>
      <Notice>
        التخطّي ليس فشلاً: إعادة إرسال نفس الدفعة آمنة ولا تُنشئ أقساطاً مكرّرة. والطالب غير النشط يُستثنى عمداً كي لا تُفتح
        عليه ذمّة يطاردها المحاسب شهوراً. وللطالب خطة واحدة سارية في السنة: خطة الطالب تعلو الشعبة والشعبة تعلو الصف،
        والخطة التي عليها دفعات لا تُستبدل قبل عكس دفعاتها.
      </Notice>
    </>
  );
}

type SkipRowProps = { label: string; count: number; icon: IoniconName; color: string };

/**
 * Icon and count share the reason's colour, while the label keeps the normal ink. The count is
 * made a string before it goes to ltr.
 */
const SkipRow = ({ label, count, icon, color }: SkipRowProps) => (
  <View style={styles.row}>
    <Ionicon name={icon} size={18} color={color} />
    <Text style={[styles.label, { color: theme().ink }]}>{label}</Text>
    <Text style={[styles.count, { color }]}>{ltr(String(count))}</Text>
  </View>
);

const styles = StyleSheet.create({
  head: { alignItems: 'center', gap: 4 },
  figure: { fontSize: 40, fontWeight: '800' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 40 },
  label: { flex: 1, fontSize: 14 },
  count: { fontSize: 15, fontWeight: '700' },
});
