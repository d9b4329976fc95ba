/*
 * Renders the calendar feature's admin navigator with its nested flag set.
 */
import { CalendarAdminNavigator } from '../../features/calendar/navigator';

export const AdminCalendar = () => <CalendarAdminNavigator nested />;
