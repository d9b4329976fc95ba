import { theme } from '../../../ui';
import { ChalkRule } from '../../../ui/chalk';

/** Between the lines of a list. */
export const FaintRule = () => <ChalkRule color={theme().ink} opacity={0.14} />;
