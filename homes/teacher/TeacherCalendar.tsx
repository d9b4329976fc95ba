/*
 * Shows the calendar feature's navigator in its `nested` form.
 */
import { CalendarNavigator } from '../../features/calendar/navigator';

export const TeacherCalendar = () => <CalendarNavigator nested />;
