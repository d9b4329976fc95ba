import type { NativeStackScreenProps } from '@react-navigation/native-stack';

import { Screen } from '../../../ui';
import { Loaded } from '../../../ui/lists';
import { PaymentView } from '../parts/payment/PaymentView';
import { usePayment } from '../queries';
import type { FeeRoutes } from '../routes';

/** One payment with its receipt and its reversal. */
export const PaymentDetailScreen = ({ route }: NativeStackScreenProps<FeeRoutes, 'PaymentDetail'>) => (
  <Screen scroll edges={['left', 'right', 'bottom']}>
    <Loaded query={usePayment(route.params.id)} failureTitle="تعذّر تحميل الدفعة">
      {(payment) => <PaymentView payment={payment} />}
    </Loaded>
  </Screen>
);
