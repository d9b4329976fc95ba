import type { Institute } from '../institute';

export const activeYearOf = ({ years }: Institute) => years.all().find(({ isActive }) => isActive);
