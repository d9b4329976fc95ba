/*
 * Draws the header shared by screens about one student: title, account actions, and a card with
 * the name and place. The student is passed in by the screen, so the header can appear before the
 * record has loaded. Inside the card, ChildSwitch loads the guardian's children itself and shows
 * nothing unless there is a choice. Picking a child changes the parent route's parameter, and the
 * new student then has to come back in through the props.
 */
import { StyleSheet, View } from 'react-native';

import { useAppNavigation } from '../../core/navigation';
import { useAuth } from '../../core/session/operations';
import { ltr } from '../../core/text/arabic';
import { useIsNarrow } from '../../core/useIsNarrow';
import {
  BottomSheet,
  centeredColumn,
  DButton,
  GroupCard,
  HeaderAccountActions,
  InitialsAvatar,
  Row,
  ScreenHero,
  Tag,
  Text,
  theme,
} from '../../ui';
import { Press } from '../../ui/board';
import { type HelpEntry, NotificationBellAction } from '../../ui/chrome';
import { useSheet } from '../../ui/overlays';
import { useGuardianChildren } from './familyQueries';
import type { Student } from './records';
import { placeOf } from './rules';

interface Props {
  title: string;
  /** Undefined while it loads. */
  student: Student | undefined;
  info?: HelpEntry;
}

/** The header of screens about one student. A guardian with several children can switch between them here. */
export function StudentHero({ title, student, info }: Props) {
  const { user } = useAuth();
  // Only a student's own account name may stand in for the missing record. For a guardian, the
  // account name would be that of another person than the one the screen is about.
  const ownName = user?.role === 'STUDENT' ? user.fullName : undefined;
  // The record comes first, then the student's own account name, then a dash. A guardian therefore
  // sees the dash until the child's record is there.
  const name = student?.fullName ?? ownName ?? '—';
  const actions = (
    <>
      <NotificationBellAction />
      <HeaderAccountActions />
    </>
  );
  return (
    <ScreenHero title={title} action={actions} info={info}>
      <View style={styles.column}>
        <Identity name={name} student={student} />
      </View>
    </ScreenHero>
  );
}

/**
 * The name is always drawn, but the place line needs the record and is left out until it has
 * loaded.
 */
function Identity({ name, student }: { name: string; student: Student | undefined }) {
  const { primarySoft, ink, ink2 } = theme();
  return (
    <View style={[styles.card, { backgroundColor: primarySoft }]}>
      <InitialsAvatar name={name} />
      <View style={styles.texts}>
        <Text numberOfLines={2} style={[styles.name, { color: ink }]}>
          {name}
        </Text>
        {student && (
          <Text numberOfLines={2} style={[styles.scope, { color: ink2 }]}>
            {placeOf(student)}
          </Text>
        )}
      </View>
      <ChildSwitch shownId={student?.id} />
    </View>
  );
}

/** Only for a guardian of several children. */
function ChildSwitch({ shownId }: { shownId: string | undefined }) {
  const navigation = useAppNavigation();
  const { user } = useAuth();
  // Undefined for other roles, which keeps the children query disabled, so no request is sent for
  // them.
  const guardianId = user?.role === 'GUARDIAN' ? user.guardianId : undefined;
  // The empty default covers both the loading time and the disabled query, so the check on the
  // length below hides the switch in these cases too.
  const { data: children = [] } = useGuardianChildren(guardianId);
  const sheet = useSheet<void>();
  const isNarrow = useIsNarrow();
  // Placed after all the hooks, because the number of children can change between renders and the
  // hooks must still run in the same order.
  if (children.length < 2) return null;

  // Closes the sheet even when the child already shown is pressed, but sets the parameter only for
  // a different one. Without a parent navigator nothing is set.
  const choose = (studentId: string) => {
    sheet.onClose();
    // The parent route holds all the tabs, so they all switch to the child.
    if (studentId !== shownId) navigation.getParent()?.setParams({ studentId });
  };
  return (
    <>
      <Press aria-label="تبديل الابن" onPress={sheet.open} style={styles.switch} testID="switch-child">
        <DButton icon={isNarrow ? undefined : 'swap'} label="تبديل" variant="soft" small style={styles.pill} />
      </Press>
      <BottomSheet visible={sheet.visible} title="اختر الابن" onClose={sheet.onClose}>
        <GroupCard>
          {children.map(({ id, fullName, academicNumber }) => (
            <Row
              key={id}
              leading={<InitialsAvatar name={fullName} />}
              title={fullName}
              subtitle={ltr(academicNumber)}
              trailing={id === shownId ? <Tag label="محدّد" tone="pri" icon="check" /> : undefined}
              chevron={id !== shownId}
              onPress={() => choose(id)}
              testID={`child-${id}`}
            />
          ))}
        </GroupCard>
      </BottomSheet>
    </>
  );
}

const styles = StyleSheet.create({
  column: { ...centeredColumn, paddingHorizontal: 16, paddingBottom: 8 },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 14,
    paddingVertical: 10,
    borderRadius: 16,
  },
  texts: { flex: 1, minWidth: 0, gap: 2 },
  name: { fontSize: 15, fontWeight: '700' },
  scope: { fontSize: 12.5 },
  // Makes the touch area higher than the small button.
  switch: { paddingVertical: 4 },
  pill: { borderRadius: 999 },
});
