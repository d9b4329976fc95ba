/*
 * Stacks the pages about one student on top of their tabs. The tabs go without a stack header,
 * since pages built on StudentPage draw a hero with their title.
 */
import { AccountProfile, GateScanHistory, Notifications } from '../sharedRoutes';
import { helpOf } from '../../ui/chrome';
import { stackOf, withoutHeader } from '../../ui/navigators';
import { StudentTabs } from './StudentTabs';
import { TimetableScreen } from './TimetableScreen';

export const StudentNavigator = stackOf({
  StudentTabs: { component: StudentTabs, options: withoutHeader },
  Timetable: {
    component: TimetableScreen,
    title: 'جدولي',
    help: helpOf('جدولك الأسبوعي: كل يوم بحصصه وموادّه.'),
  },
  GateScanHistory,
  AccountProfile,
  Notifications,
});
