/** What shows an amount of money or takes one, and the parts of the screens on which money is moved. */
export { Amount, useColumnWidth } from './Amount';
export { AmountInput } from './AmountInput';
export { amountLine } from './amountLine';
export { ColorButton, ON_MONEY_COLOR } from './ColorButton';
export { DetailRow } from './DetailRow';
export { GuideCard, type GuideStep } from './GuideCard';
export { LargeAmount } from './LargeAmount';
export { MethodChips } from './MethodChips';
export { PageTurner } from './PageTurner';
export { PayProgress } from './PayProgress';
export { Pill } from './Pill';
export { ReasonDialog } from './ReasonDialog';
export { ReversalDialog } from './ReversalDialog';
export { Sheet } from './Sheet';
export { OVERDUE_COLOR, PAID_COLOR, PARTIAL_COLOR } from './colors';
