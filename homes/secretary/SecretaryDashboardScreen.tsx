/*
 * Puts a title with its help text above the administrator's dashboard, which is reused in its
 * secretary variant, so changes to that dashboard can reach this page too.
 */
import { StyleSheet, View } from 'react-native';

import { helpOf } from '../../ui/chrome';
import { AdminDashboardScreen } from '../admin/AdminDashboardScreen';
import { HomeHero } from '../HomeHero';

const help = helpOf('تعرض مؤشرات المعهد العامة (الحضور والأداء والتحصيل) وإجراءات السكرتيرة اليومية السريعة.');

export const SecretaryDashboardScreen = () => (
  <View style={styles.page}>
    <HomeHero title="المكتب" info={help} />
    <AdminDashboardScreen variant="secretary" />
  </View>
);

const styles = StyleSheet.create({ page: { flex: 1 } });
