import { theme } from '../../../ui';
import { ChalkRule } from '../../../ui/chalk';

/** The divider between the rows of a list. */
export const RowDivider = () => <ChalkRule color={theme().ink} opacity={0.14} />;
