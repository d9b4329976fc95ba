/*
 * Describes the cash box's three screens in one table and builds a stack navigator from it. The
 * table can also be spread into other navigators, so titles and help stay the same wherever the
 * screens appear.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';

import { CASH_ENTRY_DETAIL_HELP, CASH_ENTRY_FORM_HELP, CASH_JOURNAL_HELP } from '../../features/cashBox/help';
import type { CashRoutes } from '../../features/cashBox/routes';
import { CashEntryDetailScreen } from '../../features/cashBox/screens/CashEntryDetailScreen';
import { CashEntryFormScreen } from '../../features/cashBox/screens/CashEntryFormScreen';
import { CashJournalScreen } from '../../features/cashBox/screens/CashJournalScreen';
import { DIRECTION_META } from '../../features/cashBox/words';
import { useTeacherAdvance } from '../../features/payroll/useTeacherAdvance';
import { stackOf, type StackRoute } from '../../ui/navigators';

/**
 * A component of its own, because useTeacherAdvance is a hook and must run while rendering. At
 * module level it stays the same component, so the form isn't remounted and keeps what was typed.
 */
const EntryFormScreen = (props: NativeStackScreenProps<CashRoutes, 'CashEntryForm'>) => (
  <CashEntryFormScreen {...props} teacherAdvance={useTeacherAdvance()} />
);

/** The cash box's screens, shared by the navigators that include them. */
export const cashScreens: { [Name in keyof CashRoutes]: StackRoute<CashRoutes, Name> } = {
  CashJournal: { component: CashJournalScreen, title: 'الصندوق', help: CASH_JOURNAL_HELP },
  CashEntryForm: {
    component: EntryFormScreen,
    // Without parameters, or with a direction other than 'IN', the title is the one for 'OUT'.
    title: (entry) => `تسجيل ${DIRECTION_META[entry?.direction === 'IN' ? 'IN' : 'OUT'].label}`,
    help: CASH_ENTRY_FORM_HELP,
  },
  CashEntryDetail: { component: CashEntryDetailScreen, title: 'تفاصيل القيد', help: CASH_ENTRY_DETAIL_HELP },
};

/** A separate navigator, so that an accountant's first tab loads no other finance screens. */
export const CashJournalNavigator = stackOf<CashRoutes>(cashScreens);
