import { Notice } from '../../../ui';

/** Shown where students of the active year can be assigned to a section of a coming year. */
export const MovingUpNotice = () => (
  <Notice tone="warning">
    إسناد طالب لشعبة في السنة الجديدة ينقله إليها ويُخرجه من قوائم السنة الجارية (الحضور والدرجات). أسنِد عند بداية السنة
    الجديدة، قبل تفعيلها.
  </Notice>
);
