/*
 * Creates a calendar event or edits the one passed in the route. Each field has its own state,
 * which starts from the event or a default. `submit` checks the fields and builds one request
 * body, and `save` sends it as a change if there is an event and as a creation if not. Failures
 * are worded by `failureText` and shown above the submit button.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';

import { getErrorMessage, getErrorStatus } from '../../../core/http/errors';
import type { Role } from '../../../core/session/records';
import { roleLabels } from '../../../core/text/strings';
import { Button, ChalkDateField, FailureLine, SectionLabel } from '../../../ui';
import { ReadChoices, SelectField, TextField, useSaveAndLeave, useStored } from '../../../ui/formkit';
import { Screen, Surface } from '../../../ui/student';
import { sectionLabel } from '../../academic/rules';
import { useSectionOptions } from '../../academic/sectionOptions';
import { MultiSelectField } from '../parts/MultiSelectField';
import { useCreateCalendarEvent, useCurrentCalendarEvent, useUpdateCalendarEvent } from '../queries';
import { AUDIENCE_ROLES, CALENDAR_EVENT_TYPES, type CalendarEventBody, eventTypeLabels } from '../records';
import type { CalendarRoutes } from '../routes';
import { m11Strings } from '../texts';

type Props = NativeStackScreenProps<CalendarRoutes, 'CalendarEventForm'>;

const texts = m11Strings.form;

/** The option for the whole institute. It is never sent to the server. */
const GENERAL = '__general__';

const typeOptions = CALENDAR_EVENT_TYPES.map((type) => ({ id: type, label: eventTypeLabels[type] }));
const roleOptions = AUDIENCE_ROLES.map((role) => ({ id: role, label: roleLabels[role] }));

export function CalendarEventFormScreen({ route }: Props) {
  // The form is opened without params to add an event, hence the `?.`.
  const event = useCurrentCalendarEvent(route.params?.event);
  const [title, setTitle] = useStored(event?.title ?? '');
  // Kept as a string because the select field works with option ids. The options come from
  // `CALENDAR_EVENT_TYPES`, which is what justifies the cast in `submit`.
  const [type, setType] = useStored<string>(event?.type ?? 'EVENT');
  const [description, setDescription] = useStored(event?.description ?? '');
  // Start and end share one state, so that picking a start can move the end in the same update.
  // Both are cut to the date, because stored values may include a time and would then not compare
  // correctly with picked days.
  const [{ start, end }, setDays] = useStored({
    start: event?.startDate.slice(0, 10),
    end: event?.endDate.slice(0, 10),
  });
  // A null section is shown as `GENERAL`, since the select field needs an id for every option.
  const [sectionId, setSectionId] = useStored(event?.sectionId ?? GENERAL);
  const [audience, setAudience] = useStored<Role[]>(event?.audienceRoles ?? []);
  const sections = useSectionOptions('calendar');

  const { mutateAsync: create } = useCreateCalendarEvent();
  const { mutateAsync: change, allInDoubt } = useUpdateCalendarEvent();
  // Also true if an update in `allInDoubt` carried a description, even though the loaded event has
  // none. Clearing the field then still sends the empty text.
  const mayHaveDescription = !!event?.description || allInDoubt.some(({ body }) => body.description);
  const { save, isSubmitting, error } = useSaveAndLeave(
    (body: CalendarEventBody) => (event ? change({ id: event.id, body }) : create(body)),
    failureText,
  );

  // An empty title isn't marked, so a new form doesn't open with an error; a title of only spaces
  // is. `isValid` rejects both.
  const isBlank = !!title && !title.trim();
  // Dates in this format sort as text, so "2025-03-10" < "2025-03-12" needs no parsing. Equal
  // dates are allowed and mean a single day.
  const isReversed = !!start && !!end && end < start;
  const isValid = !!title.trim() && !!start && !!end && !isReversed;
  const submit = () => {
    // Besides guarding the call, this lets TypeScript treat `start` and `end` as present below.
    if (!isValid) return;
    void save({
      title: title.trim(),
      type: type as CalendarEventBody['type'],
      startDate: start,
      endDate: end,
      audienceRoles: audience,
      // The server keeps a missing description, so an empty one is sent only to clear an existing text.
      ...((description.trim() || mayHaveDescription) && { description: description.trim() }),
      ...(sectionId !== GENERAL && { sectionId }),
    });
  };
  // Moves the end along only if it would fall before the new start. With an end on the 12th,
  // picking the 15th sets both to the 15th, while picking the 11th keeps the 12th. A missing end
  // stays missing.
  const pickStart = (day: string) => setDays({ start: day, end: end && end < day ? day : end });
  // Builds a new array instead of changing the old one, because React ignores a state update with
  // the same reference.
  const toggleRole = (role: string) =>
    setAudience(
      audience.includes(role as Role) ? audience.filter((other) => other !== role) : [...audience, role as Role],
    );

  // The section hint appears if an event that has a section is switched to `GENERAL`. The body
  // then contains no section, and the server keeps the old one. If the sections fail to load, the
  // retry line appears instead of the hint, and the rest of the form stays usable.
  return (
    <Screen>
      <SectionLabel>{event ? m11Strings.nav.editEvent : m11Strings.nav.newEvent}</SectionLabel>
      <Surface style={{ gap: 16 }}>
        <TextField
          label={texts.titleLabel}
          value={title}
          onChangeText={setTitle}
          invalid={isBlank}
          hint={isBlank ? texts.errTitleRequired : undefined}
        />
        <SelectField label={texts.typeLabel} options={typeOptions} value={type} onChange={setType} />
        <TextField
          label={texts.descriptionLabel}
          placeholder={texts.descriptionPlaceholder}
          multiline
          value={description}
          onChangeText={setDescription}
        />
        <ChalkDateField placeholder="—" label={texts.startLabel} value={start} onChange={pickStart} />
        <ChalkDateField
          placeholder="—"
          label={texts.endLabel}
          value={end}
          onChange={(day) => setDays({ start, end: day })}
          minYMD={start}
          error={isReversed ? texts.errEndBeforeStart : undefined}
        />
        <SelectField
          label={texts.sectionLabel}
          loading={sections.isLoading}
          options={[
            { id: GENERAL, label: texts.sectionGeneralOption },
            ...(sections.data ?? []).map(({ id, name, gradeName }) => ({ id, label: sectionLabel(gradeName, name) })),
          ]}
          value={sectionId}
          onChange={setSectionId}
          hint={
            event?.sectionId && sectionId === GENERAL && !sections.error ? texts.sectionEditToGeneralHint : undefined
          }
        />
        {sections.error && (
          <ReadChoices error={texts.sectionLoadError} onRetry={() => void sections.refetch()}>
            {null}
          </ReadChoices>
        )}
        <MultiSelectField
          label={texts.audienceLabel}
          hint={texts.audienceHint}
          options={roleOptions}
          values={audience}
          onToggle={toggleRole}
        />
        <FailureLine text={error} />
        <Button
          testID="event-submit"
          label={isSubmitting ? texts.submitting : event ? texts.submitEdit : texts.submitCreate}
          loading={isSubmitting}
          disabled={!isValid}
          onPress={submit}
        />
      </Surface>
    </Screen>
  );
}

/**
 * Only 403 and 404 have wording specific to the calendar. Everything else gets the general message
 * for the error.
 */
function failureText(failure: unknown): string {
  const status = getErrorStatus(failure);
  if (status === 403) return m11Strings.errors.forbidden;
  return status === 404 ? m11Strings.errors.notFound : getErrorMessage(failure);
}
