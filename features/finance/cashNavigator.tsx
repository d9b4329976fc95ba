import { stackOf, type StackRoute } from '../../ui/navigators';
import { CASH_ENTRY_DETAIL_HELP, CASH_ENTRY_FORM_HELP, CASH_JOURNAL_HELP } from './cashHelp';
import { DIRECTION_META } from './cash';
import type { CashRoutes } from './routes';
import { CashEntryDetailScreen } from './screens/CashEntryDetailScreen';
import { CashEntryFormScreen } from './screens/CashEntryFormScreen';
import { CashJournalScreen } from './screens/CashJournalScreen';

/** The screens of the cash box, for each stack that has them. */
export const cashScreens: { [Name in keyof CashRoutes]: StackRoute<CashRoutes, Name> } = {
  CashJournal: { component: CashJournalScreen, title: 'الصندوق', help: CASH_JOURNAL_HELP },
  CashEntryForm: {
    component: CashEntryFormScreen,
    title: (entry) => `تسجيل ${DIRECTION_META[entry?.direction === 'IN' ? 'IN' : 'OUT'].label}`,
    help: CASH_ENTRY_FORM_HELP,
  },
  CashEntryDetail: { component: CashEntryDetailScreen, title: 'تفاصيل القيد', help: CASH_ENTRY_DETAIL_HELP },
};

/** The cash box by itself: what an accountant starts with, so it brings no other screen along. */
export const CashJournalNavigator = stackOf<CashRoutes>(cashScreens);
