/*
 * Shows one card per child with a switch for each notification category. The cards keep no copy of
 * the settings: the switches and the count in the subtitle are both derived from the fetched
 * preferences. A switch sends its change through the update mutation, which names the preferences
 * query as the one to refresh, and the new state comes back down through the props.
 */
import { StyleSheet } from 'react-native';

import {
  useNotificationPreferences,
  useUpdateNotificationPreferences,
  useVisibleNotificationCategories,
} from '../queries';
import type { ChildNotificationPreferences, NotificationCategory } from '../records';
import { colors, EmptyState, GroupCard, InitialsAvatar, Row, Screen, Text } from '../../../ui';
import { PlatformSwitch } from '../../../ui/board';
import { Loaded } from '../../../ui/lists';
import { CATEGORY_META } from '../categories';
import { CategoryWell } from '../parts/CategoryWell';

/** A guardian's notification settings for each child. */
export function NotificationPreferencesScreen() {
  const children = useNotificationPreferences();
  return (
    <Screen scroll edges={['left', 'right', 'bottom']}>
      <Loaded query={children} empty={<NoChildren />}>
        {(known) => known.map((child) => <ChildCard key={child.studentId} {...child} />)}
      </Loaded>
    </Screen>
  );
}

const NoChildren = () => (
  <EmptyState title="لا أبناء مرتبطون" description="لا يمكن ضبط تفضيلات إشعارات بلا ابن مرتبط بحسابك." />
);

function ChildCard({ studentId, studentName, notifyPreferences }: ChildNotificationPreferences) {
  const categories = useVisibleNotificationCategories();
  // Each switch sends only its own category, for example { finance: false }, together with the
  // child's id. The other categories aren't part of the update.
  const { mutate: update } = useUpdateNotificationPreferences();
  // Only an explicit false turns a category off. With { finance: false }, the other five of the
  // six categories have no entry and count as on, so the subtitle shows 5 of 6. A missing
  // preferences object counts as everything on.
  const isOn = (category: NotificationCategory) => notifyPreferences?.[category] !== false;
  return (
    <GroupCard>
      <Row
        leading={<InitialsAvatar name={studentName} />}
        title={studentName}
        subtitle={`${categories.filter(isOn).length} من ${categories.length} فئات مفعّلة`}
      />
      {categories.map((category) => (
        <CategoryRow
          key={category}
          category={category}
          isOn={isOn(category)}
          onChange={(next) => update({ studentId, updates: { [category]: next } })}
        />
      ))}
    </GroupCard>
  );
}

interface CategoryRowProps {
  category: NotificationCategory;
  isOn: boolean;
  onChange: (isOn: boolean) => void;
}

function CategoryRow({ category, isOn, onChange }: CategoryRowProps) {
  const { label, hint, fg } = CATEGORY_META[category];
  return (
    <Row
      leading={<CategoryWell category={category} look={isOn ? 'strong' : 'faint'} />}
      titleNode={<Text style={[styles.label, { color: isOn ? colors.text : colors.textMuted }]}>{label}</Text>}
      subtitle={hint}
      trailing={<PlatformSwitch label={label} value={isOn} onChange={onChange} color={fg} />}
    />
  );
}

const styles = StyleSheet.create({ label: { fontSize: 15, fontWeight: '600' } });
