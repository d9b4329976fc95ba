/*
 * Shows one item of the queue as a card: its state, where it belongs, how many marks are in, the
 * file if there is one, and the buttons. `Actions` derives the buttons from the item's state and
 * paper, and a press hands the whole item to the matching function in `actions`. The card keeps no
 * state of its own. While `busy` is set, a spinner takes the place of the buttons, so no second
 * action can start from this card.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { formatDayMonth } from '../../../core/dates';
import { DButton, font, Glass, Text, theme } from '../../../ui';
import { Icon } from '../../../ui/icons';
import type { PaperQueueItem } from '../records';
import type { PaperActions } from '../usePaperActions';
import { StateBadge } from './StateBadge';

interface Props {
  item: PaperQueueItem;
  busy: boolean;
  actions: PaperActions;
}

/** An assessment with its answer key and the available actions. */
export function PaperCard({ item, busy, actions }: Props) {
  const { assessmentId, title, date, state, section, subject, assessmentType, paper, gradesComplete } = item;
  const { ink, ink2, success, danger } = theme();
  // The grade is optional, and `filter(Boolean)` drops a missing or empty name together with its
  // separator: without a grade, the names A, Math and Quiz give "A · Math · Quiz".
  const about = [section.grade?.name, section.name, subject.name, assessmentType.name].filter(Boolean).join(' · ');
  return (
    <Glass padded style={styles.card} testID={`paper-${assessmentId}`}>
      <View style={styles.head}>
        <Text numberOfLines={1} style={[styles.title, font(700), { color: ink }]}>
          {title}
        </Text>
        <StateBadge state={state} />
      </View>
      <Text numberOfLines={1} style={[styles.line, { color: ink2 }]}>
        {about}
      </Text>
      <Text style={[styles.line, { color: ink2 }]}>{formatDayMonth(date)}</Text>
      <Text style={[styles.line, gradesComplete ? [font(700), { color: success }] : { color: ink2 }]}>
        {`العلامات: ${item.gradedCount} من ${item.rosterCount}${gradesComplete ? ' ✓' : ''}`}
      </Text>
      {paper && (
        <View style={styles.file}>
          <Icon name="file" size={15} color={ink2} />
          <Text numberOfLines={1} style={[styles.line, styles.fileName, { color: ink2 }]}>
            {paper.file.originalName}
          </Text>
        </View>
      )}
      <View style={styles.actions}>
        {busy ? <ActivityIndicator color={ink} style={styles.spinner} /> : <Actions item={item} actions={actions} />}
      </View>
      {state === 'DRAFT' && (
        <Text style={[styles.line, { color: danger }]}>
          النشر مقفل حتى تظهر علامات كل الطلاب — الملف يحوي الحلّ الصحيح.
        </Text>
      )}
    </Glass>
  );
}

/**
 * Uploading is offered in every state and is labelled as a replacement once there is a paper.
 * Viewing needs a paper. Publishing and withdrawing depend on different states, so they never
 * appear together.
 */
function Actions({ item, actions }: Omit<Props, 'busy'>) {
  const { state, paper, gradesComplete, title } = item;
  // The props that the buttons share. `action` picks the function and is also part of the test ID,
  // so renaming a key of `PaperActions` changes that ID too. The title in the spoken label tells
  // apart buttons that read the same on every card.
  const button = (action: keyof PaperActions, label: string) => ({
    small: true,
    label,
    'aria-label': `${label}: ${title}`,
    // The result isn't awaited here; progress comes back to the card through `busy`.
    onPress: () => void actions[action](item),
    testID: `paper-${action}-${item.assessmentId}`,
  });
  return (
    <>
      <DButton {...button('upload', paper ? 'استبدال' : 'رفع الورقة')} icon="upload" variant="soft" />
      {paper && <DButton {...button('open', 'عرض')} icon="eye" variant="ghost" />}
      {(state === 'DRAFT' || state === 'READY_TO_PUBLISH') && (
        // Only dimmed, not disabled: marks may have been completed since, and otherwise the server's error says what is
        // missing.
        <DButton {...button('publish', 'نشر')} icon="send" style={!gradesComplete && styles.dimmed} />
      )}
      {state === 'PUBLISHED' && (
        <DButton {...button('withdraw', 'سحب النشر')} icon="eyeOff" variant="ghost" textColor={theme().danger} />
      )}
    </>
  );
}

/**
 * The `minHeight` of the actions row limits how far the card shrinks when the spinner replaces the
 * buttons.
 */
const styles = StyleSheet.create({
  card: { gap: 6 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  title: { flex: 1, fontSize: 15 },
  line: { fontSize: 13 },
  file: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  fileName: { flexShrink: 1 },
  actions: { minHeight: 36, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8, marginTop: 4 },
  spinner: { flex: 1 },
  dimmed: { opacity: 0.45 },
});
