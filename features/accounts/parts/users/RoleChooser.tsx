import { ScrollView, StyleSheet } from 'react-native';

import type { Role } from '../../../../core/session/records';
import { roleLabels } from '../../../../core/text/strings';
import { Badge, Text, theme } from '../../../../ui';
import { ChoiceGroup, Press } from '../../../../ui/board';

interface Props {
  label: string;
  roles: Role[];
  role: Role;
  /** Left out if the role can't be changed. */
  onChange?: (role: Role) => void;
  /** Each button appends its role. */
  testID: string;
}

export function RoleChooser({ label, roles, role, onChange, testID }: Props) {
  return (
    <ChoiceGroup label={label} style={styles.field}>
      <Text style={[styles.label, { color: theme().ink2 }]}>{label}</Text>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.choices}>
        {roles.map((offered) => (
          <Press
            key={offered}
            role="radio"
            aria-checked={offered === role}
            disabled={!onChange}
            onPress={() => onChange?.(offered)}
            style={styles.choice}
            testID={`${testID}-${offered}`}
          >
            <Badge label={roleLabels[offered]} tone={offered === role ? 'success' : 'muted'} />
          </Press>
        ))}
      </ScrollView>
    </ChoiceGroup>
  );
}

const styles = StyleSheet.create({
  field: { gap: 2 },
  label: { fontSize: 13, fontWeight: '600' },
  // Small enough for the five roles that an administrator can choose to fit on most phones.
  choices: { gap: 5 },
  choice: { minHeight: 40, justifyContent: 'center' },
});
