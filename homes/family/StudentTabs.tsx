import { useRoute } from '@react-navigation/native';

import { SwitchBoard } from '../../ui';
import { emptyTab } from '../NothingYet';
import { tabsOf } from '../tabsOf';

const Grades = emptyTab('الدرجات');
const Attendance = emptyTab('الحضور');
const Documents = emptyTab('الأوراق');
const Fees = emptyTab('الرسوم');

const RecordScreen = () => (
  <SwitchBoard
    placement="hero"
    testID="record-view"
    request={useRoute().params}
    views={[
      { value: 'grades', label: 'الدرجات', render: () => <Grades /> },
      { value: 'attendance', label: 'الحضور', render: () => <Attendance /> },
    ]}
  />
);

const BagScreen = () => (
  <SwitchBoard
    placement="hero"
    testID="bag-view"
    request={useRoute().params}
    views={[
      { value: 'documents', label: 'الأوراق', render: () => <Documents /> },
      { value: 'fees', label: 'الرسوم', render: () => <Fees /> },
    ]}
  />
);

/** One student's school life: a student's own, or that of the child whom a guardian chose. */
export const StudentTabs = tabsOf({
  Home: { label: 'اليوم', icon: 'sun', component: emptyTab('اليوم') },
  Record: { label: 'السجلّ', icon: 'cap', component: RecordScreen },
  Calendar: { label: 'المواعيد', icon: 'calendar', component: emptyTab('المواعيد') },
  Bag: { label: 'الحقيبة', icon: 'box', component: BagScreen },
});
