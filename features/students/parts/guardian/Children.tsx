/*
 * Shows a guardian's children as rows and removes one of them after a confirmation. `Children`
 * draws the rows, while `useRemoval` holds the id being removed, builds the confirmation and sends
 * the write. A press hands the child to `askToRemove`, whose destructive choice starts `remove`.
 * Errors go to the parent through `onFailure` and come back as `failure`. If the reply says that
 * the guardian was deleted too, the screen closes.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { getErrorMessage } from '../../../../core/http/errors';
import { closeScreen, useAppNavigation } from '../../../../core/navigation';
import { ltr } from '../../../../core/text/arabic';
import { strings } from '../../../../core/text/strings';
import { usePlace } from '../../../../core/usePlace';
import { FailureLine, GroupCard, Row, showAppAlert, Tag, Text, theme } from '../../../../ui';
import { Press } from '../../../../ui/board';
import { SectionLabel, Surface } from '../../../../ui/student';
import type { Guardian } from '../../records';
import { useRemoveGuardianChild } from '../../queries';

/**
 * One entry of the guardian's `students`, so it carries `isPrimary` besides the child's own
 * fields.
 */
type Child = Guardian['students'][number];

interface Props {
  guardian: Guardian;
  failure: string | undefined;
  onFailure: (text: string | undefined) => void;
}

/** The guardian's children, each with a button that removes the child from this guardian. */
export function Children({ guardian, failure, onFailure }: Props) {
  const { students } = guardian;
  const { removingId, askToRemove } = useRemoval(guardian, onFailure);
  return (
    <>
      <SectionLabel>{`الأبناء (${students.length})`}</SectionLabel>
      <Surface style={styles.card}>
        <GroupCard bare>
          {students.map((child) => (
            <Row
              key={child.id}
              title={child.fullName}
              subtitle={`${ltr(child.academicNumber)} · ${child.section?.name ?? child.grade?.name ?? 'بلا شعبة'}`}
              trailing={
                <>
                  {child.isPrimary && <Tag label="أساسي" tone="pri" />}
                  <RemoveButton
                    name={child.fullName}
                    busy={removingId === child.id}
                    disabled={removingId !== undefined}
                    onPress={() => askToRemove(child)}
                  />
                </>
              }
            />
          ))}
        </GroupCard>
        <FailureLine text={failure} />
        <Text style={[styles.note, { color: theme().ink2 }]}>ولي الأمر يُحذف تلقائياً إن أُزيل آخر أبنائه.</Text>
      </Surface>
    </>
  );
}

function useRemoval(
  { id: guardianId, fullName: guardianName, students, user }: Guardian,
  onFailure: Props['onFailure'],
) {
  const navigation = useAppNavigation();
  // The child whose removal is running. While it is set, the buttons of all rows are disabled, but
  // only this child's shows dots, so a second removal can't be started from the list.
  const [removingId, setRemovingId] = useState<string>();
  const { mutateAsync: removeChild } = useRemoveGuardianChild(guardianId);

  const rememberPlace = usePlace();
  const remove = async (child: Child) => {
    // Called before the request is sent, not after the reply, when the user may already be
    // elsewhere.
    const place = rememberPlace();
    onFailure(undefined);
    setRemovingId(child.id);
    try {
      // Only the server knows whether this was the last child: somebody else may have changed the family meanwhile.
      const { guardianDeleted } = await removeChild(child.id);
      if (!guardianDeleted) return;
      place.report('حُذف ولي الأمر', `لم يبقَ لـ«${guardianName}» أي ابن، فحُذف تلقائياً.`);
      closeScreen(navigation);
    } catch (failure) {
      onFailure(getErrorMessage(failure));
    } finally {
      // Also runs after the early return and after a failure; otherwise the buttons would stay
      // disabled.
      setRemovingId(undefined);
    }
  };

  const askToRemove = (child: Child) => {
    const withAccount = user ? ' مع حساب دخوله' : '';
    // Only the wording depends on the family as loaded here: with one child it warns that the
    // guardian is deleted too, and mentions the login account if there is one. With two or more it
    // asks about the link alone. What really happened to the guardian is read from the reply in
    // `remove`.
    const [title, message, action] =
      students.length === 1
        ? [
            'حذف ولي الأمر؟',
            `«${child.fullName}» هو الابن الوحيد لـ«${guardianName}». إزالته تحذف ولي الأمر نهائياً${withAccount}. الطالب نفسه لا يُحذف.`,
            'إزالة وحذف ولي الأمر',
          ]
        : ['إزالة الابن؟', `يُزال «${child.fullName}» من أبناء «${guardianName}». الطالب نفسه لا يُحذف.`, 'إزالة'];
    showAppAlert(title, message, [
      { text: strings.common.cancel, style: 'cancel' },
      { text: action, style: 'destructive', onPress: () => void remove(child) },
    ]);
  };
  return { removingId, askToRemove };
}

interface ButtonProps {
  name: string;
  busy: boolean;
  disabled: boolean;
  onPress: () => void;
}

/**
 * The accessible label includes the child's name, because the visible text is the same in each
 * idle row. `busy` changes just the text; blocking and dimming come from `disabled`, which also
 * applies to rows that aren't busy.
 */
function RemoveButton({ name, busy, disabled, onPress }: ButtonProps) {
  const { danger } = theme();
  return (
    <Press
      aria-label={`إزالة ${name}`}
      disabled={disabled}
      onPress={onPress}
      style={[styles.remove, { borderColor: danger }, disabled && styles.disabled]}
    >
      <Text style={[styles.removeLabel, { color: danger }]}>{busy ? '...' : 'إزالة'}</Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  card: { paddingHorizontal: 0, paddingVertical: 4 },
  note: { fontSize: 12.5, paddingHorizontal: 14, paddingBottom: 10 },
  remove: {
    minHeight: 44,
    minWidth: 64,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 999,
  },
  removeLabel: { fontSize: 13, fontWeight: '600' },
  disabled: { opacity: 0.5 },
});
