/*
 * Lets a person choose a part of the plan and export it. The props give the list of choices, a
 * stored pick or the current mode selects one of them, and start builds the HTML for its scope and
 * hands it to sharing or printing. The sheet closes itself on success and stays open after a
 * failure or a cancelled dialog. While an export runs, it can't be dismissed and its controls are
 * disabled.
 */
import { useIsFetching } from '@tanstack/react-query';
import { useState } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';

import { printDocument, shareDocument } from '../../../../core/files';
import { useOneAtATime } from '../../../../core/useOneAtATime';
import { BottomSheet, colors, radius, showAppAlert, Text, typography } from '../../../../ui';
import { Press } from '../../../../ui/board';
import { Ionicon, type IoniconName } from '../../../../ui/icons';
import { buildTimetableHtml, type ExportScope, printTitle } from '../../printout';
import { m12Keys } from '../../queries';
import type { BreakRule, Named, TimetablePlan } from '../../records';
import type { TimeStructure } from '../../time';
import { PrintStatus } from './PrintStatus';
import type { PlanMode } from './usePlanBrowser';

interface Props {
  visible: boolean;
  onClose: () => void;
  plan: TimetablePlan;
  structure: TimeStructure;
  breaks: BreakRule[];
  mode: PlanMode;
  /**
   * The section and teacher on screen. If one is missing, its single-page choice is left out of
   * the list.
   */
  section?: Named;
  teacher?: Named;
  /**
   * The counts only feed the page numbers in the descriptions; they don't limit what is exported.
   */
  sectionCount: number;
  teacherCount: number;
}

type Kind = ExportScope['kind'];
type Choice = { scope: ExportScope; title: string; detail: string; icon: IoniconName };

/**
 * The choices for all sections and all teachers are always present, and the fallback in
 * ExportPdfSheet relies on that. Each kind occurs at most once, so it can serve as the key and as
 * the stored pick. `as const` keeps the kinds as literal types inside the conditional spreads,
 * where they would otherwise widen to string.
 */
function choicesOf({ section, teacher, sectionCount, teacherCount }: Props): Choice[] {
  return [
    ...(section
      ? [
          {
            scope: { kind: 'section', sectionId: section.id },
            title: 'الشعبة المعروضة',
            detail: `${section.name} · صفحة واحدة`,
            icon: 'people-outline',
          } as const,
        ]
      : []),
    {
      scope: { kind: 'allSections' },
      title: 'كل الشعب',
      detail: `${sectionCount} صفحة — صفحة لكل شعبة`,
      icon: 'layers-outline',
    },
    ...(teacher
      ? [
          {
            scope: { kind: 'teacher', teacherId: teacher.id },
            title: 'الأستاذ المعروض',
            detail: `${teacher.name} · صفحة واحدة`,
            icon: 'person-outline',
          } as const,
        ]
      : []),
    {
      scope: { kind: 'allTeachers' },
      title: 'كل الأساتذة',
      detail: `${teacherCount} صفحة — صفحة لكل أستاذ`,
      icon: 'id-card-outline',
    },
  ];
}

/** Chooses which weeks of the plan to print or share as a PDF. */
export function ExportPdfSheet(props: Props) {
  const { visible, onClose, plan, structure, breaks, mode } = props;
  // Holds the kind and not the choice itself, because choicesOf makes new objects on every render.
  // A picked "section" therefore follows the section on screen.
  const [picked, setPicked] = useState<Kind>();
  const [running, setRunning] = useState<'share' | 'print' | null>(null);
  const choices = choicesOf(props);
  // Returns the first of the given kinds that is on offer. An undefined or vanished pick matches
  // nothing and is passed over. The `!` holds because the last kind in both calls is always on
  // offer.
  const find = (...kinds: (Kind | undefined)[]) =>
    kinds.map((kind) => choices.find(({ scope }) => scope.kind === kind)).find(Boolean)!;
  // With nothing picked in section mode, the section on screen is chosen, or all sections if there
  // is none. Any other mode does the same with teachers.
  const chosen = mode === 'section' ? find(picked, 'section', 'allSections') : find(picked, 'teacher', 'allTeachers');

  // The scope is the one chosen when the export starts; the rows are disabled meanwhile, so the
  // selection on screen stays in line with it.
  const [start] = useOneAtATime(async (action: 'share' | 'print') => {
    setRunning(action);
    try {
      const input = { plan, structure, breaks, scope: chosen.scope };
      const html = buildTimetableHtml(input);
      await (action === 'share' ? shareDocument(html, printTitle(input)) : printDocument(html));
      onClose();
    } catch (error) {
      // Closing the system dialog can reject with a message that contains "cancel". That was the
      // person's choice, so no alert appears. The `?.` covers a thrown null.
      if (!/cancel/i.test(String((error as Error | null)?.message))) {
        const title = action === 'share' ? 'تعذّر إنشاء ملف PDF' : 'تعذّرت الطباعة';
        showAppAlert(title, 'حدث خطأ أثناء تجهيز البرنامج. حاول مجدداً.');
      }
    }
    // Reached after success and failure alike, since the catch block doesn't rethrow. Without it
    // the sheet would stay locked.
    setRunning(null);
  });

  const isBusy = running !== null;
  // True while a query under the plans key is being fetched. Both buttons then wait, so that an
  // export doesn't start from data that is about to be replaced.
  const isReading = useIsFetching({ queryKey: m12Keys.plans }) > 0;
  return (
    <BottomSheet
      visible={visible}
      title="تصدير البرنامج الأسبوعي"
      onClose={() => !isBusy && onClose()}
      footer={
        <View style={styles.actions}>
          <ActionButton
            primary
            icon="share-outline"
            label={running === 'share' ? 'جارٍ تجهيز الملف…' : 'مشاركة PDF'}
            loading={running === 'share' || isReading}
            disabled={isBusy || isReading}
            onPress={() => void start('share')}
          />
          <ActionButton
            icon="print-outline"
            label={running === 'print' ? 'جارٍ…' : 'طباعة'}
            loading={running === 'print' || isReading}
            disabled={isBusy || isReading}
            onPress={() => void start('print')}
          />
        </View>
      }
    >
      <Text style={styles.note}>ملف PDF بقياس A4 عرضي، بترويسة المعهد وجاهز للطباعة</Text>
      <PrintStatus planId={plan.id} />
      <Text style={styles.question}>ماذا تريد أن تصدّر؟</Text>
      <ScrollView style={styles.list} contentContainerStyle={styles.choices} role="radiogroup">
        {choices.map((choice) => (
          <ChoiceRow
            key={choice.scope.kind}
            choice={choice}
            chosen={choice === chosen}
            disabled={isBusy}
            onPress={() => setPicked(choice.scope.kind)}
          />
        ))}
      </ScrollView>
    </BottomSheet>
  );
}

interface ChoiceProps {
  choice: Choice;
  chosen: boolean;
  disabled: boolean;
  onPress: () => void;
}

/**
 * The label for screen readers holds the full detail, although the visible line may be cut.
 * `chosen` compares objects, which works because the list and the chosen item come from the same
 * render.
 */
function ChoiceRow({ choice: { title, detail, icon }, chosen, disabled, onPress }: ChoiceProps) {
  return (
    <Press
      role="radio"
      aria-checked={chosen}
      aria-label={`${title}، ${detail}`}
      disabled={disabled}
      onPress={onPress}
      style={[styles.choice, chosen && styles.chosen]}
    >
      <Ionicon name={icon} size={20} color={colors.brandNavy} />
      <View style={styles.texts}>
        <Text style={styles.title}>{title}</Text>
        <Text style={styles.note} numberOfLines={1}>
          {detail}
        </Text>
      </View>
      <Ionicon name={chosen ? 'radio-button-on' : 'radio-button-off'} size={20} color={colors.brandNavy} />
    </Press>
  );
}

interface ActionProps {
  primary?: boolean;
  icon: IoniconName;
  label: string;
  loading: boolean;
  disabled: boolean;
  onPress: () => void;
}

/**
 * A loading button keeps its full opacity and shows a spinner; only a button that is disabled
 * without loading is dimmed. During sharing, the share button spins and the print button fades.
 * While plans are being fetched, both spin and neither fades.
 */
function ActionButton({ primary, icon, label, loading, disabled, onPress }: ActionProps) {
  const color = primary ? colors.white : colors.brandNavy;
  return (
    <Press
      onPress={onPress}
      disabled={disabled}
      aria-busy={loading}
      style={[styles.action, primary ? styles.primary : styles.secondary, disabled && !loading && styles.disabled]}
    >
      {loading ? (
        <ActivityIndicator size="small" color={color} aria-hidden />
      ) : (
        <Ionicon name={icon} size={18} color={color} />
      )}
      <Text style={[styles.actionLabel, primary && styles.primaryLabel]} numberOfLines={1}>
        {label}
      </Text>
    </Press>
  );
}

/**
 * The primary button overrides flex 1 with 2, so it gets about two thirds of the row. The list
 * doesn't grow, so a few choices leave no empty space below them.
 */
const styles = StyleSheet.create({
  note: { ...typography.caption, color: colors.textMuted },
  question: { ...typography.subtitle, color: colors.text },
  list: { flexGrow: 0 },
  choices: { gap: 8 },
  choice: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 10,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: radius.md,
  },
  chosen: { backgroundColor: colors.primarySoft, borderColor: colors.brandNavy },
  texts: { flex: 1, minWidth: 0 },
  title: { ...typography.body, fontWeight: '700', color: colors.text },
  actions: { flexDirection: 'row', gap: 10 },
  action: {
    flex: 1,
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    borderWidth: 1,
    borderRadius: radius.md,
  },
  primary: { flex: 2, backgroundColor: colors.brandNavy, borderColor: colors.brandNavy },
  secondary: { backgroundColor: colors.primarySoft, borderColor: colors.primaryBorder },
  disabled: { opacity: 0.5 },
  actionLabel: { ...typography.subtitle, flexShrink: 1, color: colors.brandNavy },
  primaryLabel: { color: colors.white },
});
