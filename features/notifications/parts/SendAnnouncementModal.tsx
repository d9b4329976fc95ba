/*
 * Composes an announcement in three steps on a full page: category, recipients and message. All
 * input except the role lives in one `draft`, which each step changes through `change`. Sending
 * passes the IDs of the picked people and the trimmed texts to the mutation. Success clears the
 * draft and closes the page, while a failure keeps both and shows the error above the button.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { getErrorMessage } from '../../../core/http/errors';
import { announce } from '../../../core/platform/announce';
import type { Role } from '../../../core/session/records';
import { useOneAtATime } from '../../../core/useOneAtATime';
import { takeBack } from '../../../core/writes/news';
import {
  Aurora,
  centeredColumn,
  DButton,
  FailureLine,
  font,
  IconButton,
  KeyboardAwareScreen,
  Text,
  TextField,
  theme,
} from '../../../ui';
import { Icon } from '../../../ui/icons';
import { OverlayWindow, useWindowInsets } from '../../../ui/overlays';
import { useRecipientChoices, useSendNotification } from '../queries';
import type { Recipients } from '../recipients';
import { NOTIFICATION_CATEGORIES, type NotificationCategory } from '../records';
import { CategoryChip } from './CategoryChip';
import { RecipientPicker } from './RecipientPicker';
import { Step } from './Step';
import { UrgentSwitch } from './UrgentSwitch';

interface Props {
  visible: boolean;
  onClose: () => void;
}

/**
 * Shared by all drafts, including its map of recipients. Picks must therefore replace the map and
 * not modify it, or they would show up in the next announcement.
 */
const NEW_DRAFT = {
  category: 'general' as NotificationCategory,
  search: '',
  recipients: new Map() as Recipients,
  title: '',
  body: '',
  urgent: false,
};

/** Sends a notification to individually picked people. */
export function SendAnnouncementModal({ visible, onClose }: Props) {
  const { top, bottom } = useWindowInsets();
  const [draft, setDraft] = useState(NEW_DRAFT);
  // Builds on the last state and not on the rendered `draft`, so two changes before the next
  // render don't undo each other.
  const change = (changes: Partial<typeof NEW_DRAFT>) => setDraft((last) => ({ ...last, ...changes }));
  const { category, search, recipients, urgent } = draft;
  // The trimmed texts are for sending and for enabling the button; the fields show the raw draft,
  // or a space typed at the end of a word would vanish at once. A title of only spaces becomes
  // empty and keeps the button disabled.
  const title = draft.title.trim();
  const body = draft.body.trim();

  // Kept when the draft is cleared, because the next announcement usually goes to the same role.
  const [role, setRole] = useState<Role>();
  // `visible` is passed along because this component stays mounted, with its hooks running, while
  // the page is closed.
  const choices = useRecipientChoices(role, search, visible);

  const { mutateAsync: sendIt, error, reset } = useSendNotification();
  // Each way of closing ends here, so a reopened page starts with an empty draft and without the
  // last error.
  const close = () => {
    setDraft(NEW_DRAFT);
    reset();
    onClose();
  };
  // `close` is passed with this call because `reset` then drops it: an answer that arrives after the modal was closed
  // doesn't clear the next draft.
  const [send, isSending] = useOneAtATime(async () => {
    takeBack(error);
    // The map's keys are the user IDs, in the order of picking. A rejection is swallowed at the
    // end because `error` already brings it to the `FailureLine`; without that handler it would
    // surface a second time as an unhandled rejection.
    await sendIt({ userIds: [...recipients.keys()], category, title, body, urgent }, { onSuccess: close }).then(
      () => announce('أُرسل الإعلان.'),
      () => undefined,
    );
  });

  // The header lies outside the scrolling part, so the page can be closed from any position. The
  // window's insets are added as padding: a bottom inset of 34 gives 58 below the button. The
  // button needs at least one recipient, a title and a text, and its label repeats the number of
  // recipients as a last check before sending.
  return (
    <OverlayWindow visible={visible} placement="page" label="إرسال إعلان" onClose={close} testID="announce">
      <Aurora style={{ paddingTop: top }}>
        <View style={styles.header}>
          <IconButton icon="x" accessibilityLabel="إغلاق" onPress={close} testID="announce-close" />
          <Text role="heading" style={[styles.heading, font(700, 'display'), { color: theme().ink }]}>
            إرسال إعلان
          </Text>
          <Icon name="bell" size={20} color={theme().secondaryText} />
        </View>
        <KeyboardAwareScreen contentContainerStyle={[styles.page, { paddingBottom: bottom + 24 }]}>
          <Step n={1} title="الفئة" />
          <View style={styles.categories}>
            {NOTIFICATION_CATEGORIES.map((key) => (
              <CategoryChip
                key={key}
                category={key}
                chosen={key === category}
                look="shared"
                onPress={() => change({ category: key })}
                testID={`announce-cat-${key}`}
              />
            ))}
          </View>

          <Step n={2} title="المستلمون" />
          <RecipientPicker
            role={role}
            onRole={setRole}
            search={search}
            onSearch={(text) => change({ search: text })}
            choices={choices}
            picked={recipients}
            onPick={(picked) => change({ recipients: picked })}
          />

          <Step n={3} title="الرسالة" />
          <TextField
            label="العنوان"
            value={draft.title}
            onChangeText={(text) => change({ title: text })}
            maxLength={80}
            testID="announce-title"
          />
          <TextField
            label="النصّ"
            value={draft.body}
            onChangeText={(text) => change({ body: text })}
            maxLength={500}
            multiline
            numberOfLines={4}
            testID="announce-body"
          />
          <UrgentSwitch value={urgent} onChange={(next) => change({ urgent: next })} />
          <FailureLine text={error && getErrorMessage(error)} />
          <DButton
            block
            icon="bell"
            label={recipients.size > 0 ? `إرسال إلى ${recipients.size}` : 'إرسال'}
            disabled={recipients.size === 0 || !title || !body}
            loading={isSending}
            onPress={send}
            testID="announce-send"
          />
        </KeyboardAwareScreen>
      </Aurora>
    </OverlayWindow>
  );
}

/**
 * The header and the page share `centeredColumn` and the same side padding of 16, which keeps
 * their edges aligned on wide screens.
 */
const styles = StyleSheet.create({
  header: { ...centeredColumn, flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16 },
  heading: { flex: 1, fontSize: 19 },
  page: { ...centeredColumn, gap: 14, paddingHorizontal: 16 },
  categories: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
