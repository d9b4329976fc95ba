import type { CashRoutes } from '../../features/cashBox/routes';
import type { FeeRoutes } from '../../features/fees/routes';
import type { PayrollRoutes } from '../../features/payroll/routes';

/** The finance screens with their params. */
export type FinanceRoutes = FeeRoutes & CashRoutes & PayrollRoutes & { FinanceHome: undefined };
