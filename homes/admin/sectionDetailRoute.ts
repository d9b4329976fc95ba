import { helpOf } from '../../ui/chrome';
import { whenNeeded } from '../../ui/navigators';

/** Opened by the ranking of the sections, in the administrator's and in the secretary's home. */
export const AdminSectionDetail = {
  component: whenNeeded(async () => (await import('./AdminSectionDetailScreen')).AdminSectionDetailScreen),
  title: 'تفاصيل الشعبة',
  help: helpOf('تفصيل المؤشر المختار (الحضور أو الدرجات أو التحصيل) لهذه الشعبة.'),
};
