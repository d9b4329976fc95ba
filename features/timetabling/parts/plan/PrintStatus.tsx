/*
 * Tells in one coloured line whether a plan's sheets are valid. The plan and the list of plans are
 * loaded together, because the answer needs both: first whether this plan is published, then
 * whether later ones have replaced it. Only a plan that passes both checks gets the final, green
 * line.
 */
import { StyleSheet, View } from 'react-native';

import { colors, radius, Text, typography } from '../../../../ui';
import { Ionicon } from '../../../../ui/icons';
import { allOf, Loaded } from '../../../../ui/lists';
import { outdatedScope } from '../../plans';
import { usePlan, usePlans } from '../../queries';

/** Whether the plan's sheets may be handed out. Reads that anew, since another device may have published the next plan. */
export function PrintStatus({ planId }: { planId: string }) {
  return (
    <Loaded query={allOf({ plan: usePlan(planId), plans: usePlans() })}>
      {({ plan, plans }) => {
        // Checked first, so a plan that isn't published gets the draft notice even when newer
        // plans exist.
        if (plan.status !== 'PUBLISHED') {
          return <Status text="هذه مسودة: ستحمل كل صفحة علامة «مسودة» وتنبيهاً بعدم النشر قبل الاعتماد." />;
        }
        const outdated = outdatedScope(plan, plans);
        // A later plan may cover only some of the grades, so the message names what is outdated
        // instead of rejecting all sheets.
        if (outdated) return <Status text={`اعتُمدت بعدها خطة أحدث، فلم تعد الأوراق هنا سارية لما يلي: ${outdated}.`} />;
        return <Status isFinal text="نسخة معتمدة — جاهزة للطباعة والنشر." />;
      }}
    </Loaded>
  );
}

const Status = ({ text, isFinal }: { text: string; isFinal?: boolean }) => (
  <View style={[styles.status, isFinal ? styles.final : styles.warning]}>
    <Ionicon
      name={isFinal ? 'checkmark-circle' : 'alert-circle'}
      size={18}
      color={isFinal ? colors.success : colors.warning}
    />
    <Text style={styles.text}>{text}</Text>
  </View>
);

const styles = StyleSheet.create({
  status: { flexDirection: 'row', gap: 8, padding: 10, borderWidth: 1, borderRadius: radius.sm },
  warning: { backgroundColor: colors.warningSoft, borderColor: colors.warningBorder },
  final: { backgroundColor: colors.successSoft, borderColor: colors.successBorder },
  text: { ...typography.caption, flex: 1, color: colors.text },
});
