/** The red of everything overdue. */
export const OVERDUE_COLOR = '#b91c1c';
export const PARTIAL_COLOR = '#b45309';
export const PAID_COLOR = '#15803d';
