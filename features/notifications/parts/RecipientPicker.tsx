/*
 * Lets the user narrow people down by role and search, and pick them from the results. The parent
 * owns the role, the search text, the query and the picks; the picker only reports changes.
 * `people` holds the current results, whereas `picked` also holds people from earlier searches,
 * which is why the tags are drawn from `picked` and the rows from `people`.
 */
import { ScrollView, StyleSheet, View } from 'react-native';

import { playEraser } from '../../../core/http/eraser';
import type { Role } from '../../../core/session/records';
import { useAnnouncement } from '../../../core/useAnnouncement';
import {
  ChalkSwitch,
  EmptyNote,
  FilterTray,
  GroupCard,
  InitialsAvatar,
  Row,
  SelectionCheckbox,
  Text,
  TextLink,
  theme,
} from '../../../ui';
import { Loaded } from '../../../ui/lists';
import { ChoiceTag } from '../../../ui/pickers';
import type { useRecipientChoices } from '../queries';
import { addRecipients, MAX_RECIPIENTS, type Recipients, removeRecipient } from '../recipients';

/**
 * A switch needs a value for each option, so "all" stands in for the undefined role. It is
 * translated in both directions where the switch is rendered.
 */
const ROLES = [
  { value: 'all', label: 'الكل' },
  { value: 'STUDENT', label: 'الطلاب' },
  { value: 'GUARDIAN', label: 'أولياء الأمور' },
  { value: 'TEACHER', label: 'المعلّمون' },
  { value: 'SECRETARY', label: 'السكرتارية' },
] as const;

interface Props {
  role: Role | undefined;
  onRole: (role: Role | undefined) => void;
  search: string;
  onSearch: (search: string) => void;
  choices: ReturnType<typeof useRecipientChoices>;
  picked: Recipients;
  onPick: (picked: Recipients) => void;
}

/** Selects people over several searches; earlier picks are kept. */
export function RecipientPicker({ role, onRole, search, onSearch, choices, picked, onPick }: Props) {
  // Empty while there is no answer yet too, so an empty list alone doesn't mean that nobody was
  // found.
  const people = choices.data?.data ?? [];
  const nothingFound = 'لا نتائج';
  // Requires `choices.data`, so that screen readers hear "no results" only after an answer, not
  // while loading.
  useAnnouncement(choices.data && people.length === 0 && nothingFound);
  const remove = (userId: string) => onPick(removeRecipient(picked, userId));
  // Passes a new map and leaves `picked` as it is. The map belongs to the parent, whose empty
  // starting draft is used again for later announcements.
  const clear = () => {
    onPick(new Map());
    playEraser();
  };
  // The list scrolls within a page that scrolls too, which Android allows only with
  // `nestedScrollEnabled`. "handled" lets the first tap pick a person while the keyboard is open,
  // instead of just closing it.
  return (
    <>
      <ChalkSwitch
        options={ROLES}
        value={ROLES.find(({ value }) => value === role)?.value ?? 'all'}
        onChange={(value) => onRole(value === 'all' ? undefined : value)}
        testID="announce-role"
      />
      <FilterTray
        search={{
          value: search,
          onChange: onSearch,
          placeholder: 'ابحث بالاسم أو البريد…',
          testID: 'announce-search',
        }}
      />
      <View style={styles.summary}>
        <Text style={[styles.count, { color: theme().ink2 }]} aria-live="polite">
          {countLine(picked.size)}
        </Text>
        <TextLink label="اختر الظاهرين" onPress={() => onPick(addRecipients(picked, people))} />
        {picked.size > 0 && <TextLink label="مسح" onPress={clear} />}
      </View>
      {picked.size > 0 && (
        <View style={styles.tags}>
          {[...picked].map(([id, name]) => (
            <ChoiceTag key={id} aria-label={`إزالة ${name}`} onRemove={() => remove(id)}>
              {name}
            </ChoiceTag>
          ))}
        </View>
      )}
      <Loaded query={choices}>{() => people.length === 0 && <EmptyNote icon="search" text={nothingFound} />}</Loaded>
      <ScrollView nestedScrollEnabled keyboardShouldPersistTaps="handled" style={styles.list}>
        <GroupCard bare>
          {people.map((person) => {
            // Looked up by ID, so someone picked in an earlier search is shown as picked when they
            // turn up again. Pressing their row then removes them.
            const isPicked = picked.has(person.id);
            return (
              <Row
                key={person.id}
                leading={<InitialsAvatar name={person.fullName} tone={isPicked ? 'sec' : 'pri'} />}
                title={person.fullName}
                trailing={<SelectionCheckbox checked={isPicked} />}
                checked={isPicked}
                onPress={() => (isPicked ? remove(person.id) : onPick(addRecipients(picked, [person])))}
                testID={`announce-user-${person.id}`}
              />
            );
          })}
        </GroupCard>
      </ScrollView>
    </>
  );
}

/**
 * Names the limit once it is reached, since further people can't be added then: 199 gives just the
 * count, 200 adds "(الحدّ الأقصى)".
 */
function countLine(count: number) {
  if (count === 0) return 'اختر من أي وجه — الاختيار يتراكم';
  return `${count} مستلماً${count >= MAX_RECIPIENTS ? ' (الحدّ الأقصى)' : ''}`;
}

const styles = StyleSheet.create({
  summary: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  count: { flex: 1, fontSize: 12.5 },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  list: { maxHeight: 300, flexGrow: 0 },
});
