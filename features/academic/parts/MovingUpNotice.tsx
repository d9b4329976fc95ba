import { Notice } from '../../../ui';

/** Stands where students of the active year can be put into a section of the coming one. */
export const MovingUpNotice = () => (
  <Notice tone="warning">
    إسناد طالب لشعبة في السنة الجديدة ينقله إليها ويُخرجه من قوائم السنة الجارية (الحضور والدرجات). أسنِد عند بداية السنة
    الجديدة.
  </Notice>
);
