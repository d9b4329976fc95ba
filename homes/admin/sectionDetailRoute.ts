import { helpOf } from '../../ui/chrome';
import { lazyComponent } from '../../ui/navigators';

/** Shared by the administrator's and the secretary's home, whose section rankings open it. */
export const AdminSectionDetail = {
  component: lazyComponent(async () => (await import('./AdminSectionDetailScreen')).AdminSectionDetailScreen),
  title: 'تفاصيل الشعبة',
  help: helpOf('تفصيل المؤشر المختار (الحضور أو الدرجات أو التحصيل) لهذه الشعبة.'),
};
