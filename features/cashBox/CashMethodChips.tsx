/*
 * Offers the cash methods as labelled chips for a form, leaving the chosen value and its changes
 * to the parent.
 */
import { CASH_METHODS } from '../../core/money';
import { ChoiceChips } from '../../ui/formkit';
import type { CashMethod } from './records';
import { CASH_METHOD_LABELS } from './words';

/**
 * Built once when the module loads, so the chips keep the order of CASH_METHODS.
 */
const METHODS = CASH_METHODS.map((key) => ({ key, label: CASH_METHOD_LABELS[key] }));

type Props = { value: CashMethod; onChange: (method: CashMethod) => void; testID?: string };

export const CashMethodChips = (props: Props) => <ChoiceChips label="طريقة الدفع" options={METHODS} {...props} />;
