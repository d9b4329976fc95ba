/*
 * Shows one event with its dates, section, audience and description, and offers editing and
 * deleting to roles that manage the calendar. The event from the route is shown first and then
 * replaced by the one with the same id from the loaded list. Deleting runs from a confirmation to
 * the delete request, and the screen closes only once that has succeeded.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { StyleSheet, View } from 'react-native';

import { closeScreen } from '../../../core/navigation';
import { useAuth } from '../../../core/session/operations';
import { strings } from '../../../core/text/strings';
import { useOneAtATime } from '../../../core/useOneAtATime';
import { showFailure } from '../../../core/writes/news';
import { Button, InfoRow, SectionLabel, showAppAlert, Text, theme, typography } from '../../../ui';
import { ButtonRow } from '../../../ui/board';
import { Screen, Surface } from '../../../ui/student';
import { sectionLabel } from '../../academic/rules';
import { useSectionOptions } from '../../academic/sectionOptions';
import { ActionBar } from '../parts/ActionBar';
import { EventHead } from '../parts/EventHead';
import { audienceText } from '../parts/EventTags';
import { useCalendarEvents, useDeleteCalendarEvent } from '../queries';
import { type CalendarEvent, canManageCalendar } from '../records';
import type { CalendarRoutes } from '../routes';
import { formatRangeLong } from '../rules';
import { m11Strings } from '../texts';

type Props = NativeStackScreenProps<CalendarRoutes, 'CalendarEventDetail'>;

const texts = m11Strings.detail;

export function CalendarEventDetailScreen({ route, navigation }: Props) {
  // The event in the route params may be outdated. It is only shown until the list is loaded.
  const { data: events } = useCalendarEvents({}, { refetchOnMount: false });
  // The route's event is also used if the loaded list doesn't contain the id, so `event` is always
  // defined and the screen can still render.
  const event = events?.find(({ id }) => id === route.params.event.id) ?? route.params.event;
  const manages = canManageCalendar(useAuth().user?.role);
  const { mutateAsync: deleteEvent } = useDeleteCalendarEvent();

  const [remove, removing] = useOneAtATime(async () => {
    try {
      await deleteEvent(event.id);
    } catch (failure) {
      // Returning here keeps the screen open after a failed delete, so the user still sees the
      // event and can try again.
      showFailure(texts.deleteError, failure);
      return;
    }
    closeScreen(navigation);
  });
  // Only the destructive button calls `remove`. Its promise isn't awaited, because a failed delete
  // is already reported inside.
  const askToRemove = () =>
    showAppAlert(texts.deleteTitle, texts.deleteMessage, [
      { text: strings.common.cancel, style: 'cancel' },
      { text: texts.delete, style: 'destructive', onPress: () => void remove() },
    ]);

  // `useSectionText` is a hook although it is called inside the markup, so its row must not become
  // conditional. The description may be null, missing or empty, and in each case its heading is
  // left out too.
  return (
    <View testID="event-detail" style={styles.page}>
      <Screen>
        <EventHead event={event} />
        <Surface>
          <InfoRow label={texts.datesLabel} value={formatRangeLong(event.startDate, event.endDate)} />
          <InfoRow label={texts.sectionLabel} value={useSectionText(event)} />
          <InfoRow
            label={texts.audienceLabel}
            value={
              event.audienceRoles.length > 0
                ? texts.audiencePrefix + audienceText(event.audienceRoles)
                : texts.audienceAll
            }
            last
          />
        </Surface>
        {!!event.description && (
          <>
            <SectionLabel>{texts.descriptionLabel}</SectionLabel>
            <Surface>
              <Text style={[typography.body, { color: theme().ink }]}>{event.description}</Text>
            </Surface>
          </>
        )}
      </Screen>
      {manages && (
        <ActionBar>
          <ButtonRow>
            <Button
              label={texts.edit}
              variant="secondary"
              onPress={() => navigation.navigate('CalendarEventForm', { event })}
            />
            <Button label={texts.delete} variant="danger" loading={removing} onPress={askToRemove} />
          </ButtonRow>
        </ActionBar>
      )}
    </View>
  );
}

/**
 * Describes whom the event belongs to: the general text without a section, otherwise the section's
 * name from the loaded options. The text for an unknown section also appears as long as the
 * options aren't available.
 */
function useSectionText({ sectionId }: CalendarEvent) {
  // Has to stay above the early return, because hooks must run in the same order on every render.
  const { data: sections } = useSectionOptions('calendar');
  if (!sectionId) return texts.sectionGeneral;
  const section = sections?.find(({ id }) => id === sectionId);
  return section ? texts.sectionPrefix + sectionLabel(section.gradeName, section.name) : texts.sectionUnknown;
}

const styles = StyleSheet.create({ page: { flex: 1 } });
