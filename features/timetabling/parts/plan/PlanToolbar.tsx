/*
 * Switches a plan between sections and teachers, and picks the one whose week is shown. The
 * toolbar holds no state: the mode, the lists and the selection come from the browser, and changes
 * go back through its `setMode` and `show`. In both cases `onLeave` runs first, so the caller can
 * still act on the week that is about to go.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { ChoiceGroup } from '../../../../ui/board';
import { colors, Text, typography } from '../../../../ui';
import { InlineSelect } from '../InlineSelect';
import { ModeTab } from './ModeTab';
import type { PlanBrowser, PlanMode } from './usePlanBrowser';

interface Props {
  browser: PlanBrowser;
  /** The teacher's name, optionally with details about their week. */
  teacherLabel?: (teacher: { id: string; name: string }) => string;
  /** Called before another section or teacher is shown. */
  onLeave?: () => void;
  /**
   * Shown as badges behind the two tabs, wrapping to further lines when they don't fit.
   */
  children?: ReactNode;
}

/** Chooses the section or teacher whose week is shown. */
export function PlanToolbar({ browser, teacherLabel = ({ name }) => name, onLeave, children }: Props) {
  // `shownId` is undefined when the list for the mode is empty. The default keeps the select's
  // value a string.
  const { mode, setMode, sections, teachers, shownId = '', show } = browser;
  const isBySection = mode === 'section';
  const change = (next: PlanMode) => {
    onLeave?.();
    setMode(next);
  };
  return (
    <View style={styles.toolbar}>
      <ChoiceGroup style={styles.row} role="tablist">
        <ModeTab label="حسب الشعبة" active={isBySection} onPress={() => change('section')} />
        <ModeTab label="حسب الأستاذ" active={!isBySection} onPress={() => change('teacher')} />
        {children && <View style={styles.badges}>{children}</View>}
      </ChoiceGroup>
      <View style={styles.row}>
        <Text style={styles.label}>{isBySection ? 'الشعبة' : 'الأستاذ'}</Text>
        <InlineSelect
          title={isBySection ? 'اختر الشعبة' : 'اختر الأستاذ'}
          minWidth={isBySection ? 160 : 180}
          value={shownId}
          options={
            isBySection
              ? sections.map(({ id, name }) => ({ value: id, label: name }))
              : teachers.map((teacher) => ({ value: teacher.id, label: teacherLabel(teacher) }))
          }
          onChange={(id) => {
            onLeave?.();
            // Stores the id for the current mode only, so the choice made in the other mode is
            // still there after switching back.
            show(id);
          }}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  toolbar: { gap: 10 },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  badges: { maxWidth: '100%', flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  label: { ...typography.caption, color: colors.textMuted },
});
