/*
 * Offers three ways to link people to a device and opens the chosen screen with the device's id
 * and name. The options sit in one table whose entries name their route, so a single loop draws
 * the rows and handles the presses. Nothing is written here.
 */
import type { NativeStackScreenProps } from '@react-navigation/native-stack';
import { StyleSheet } from 'react-native';

import { FontWell, ListRow, Screen, SectionLabel, type StatusTone, Text, theme } from '../../../ui';
import type { IoniconName } from '../../../ui/icons';
import type { GateAdminRoutes } from '../routes';

interface LinkOption {
  /**
   * Each of these routes must accept `deviceId` and `deviceName`, because the press handler passes
   * the same two params to all of them.
   */
  opens: 'LinkStudent' | 'BulkLinkStudents' | 'BulkLinkTeachers';
  icon: IoniconName;
  tone: StatusTone;
  title: string;
  subtitle: string;
}

/**
 * The order here is the order on the screen. A route may appear only once, since `opens` is also
 * the key of its row.
 */
const LINK_OPTIONS: LinkOption[] = [
  {
    opens: 'LinkStudent',
    icon: 'person-add-outline',
    tone: 'primary',
    title: 'ربط طالب واحد',
    subtitle: 'ابحث عن الطالب بالاسم أو الرقم الأكاديمي، وامنحه PIN على هذا الجهاز.',
  },
  {
    opens: 'BulkLinkStudents',
    icon: 'people-outline',
    tone: 'success',
    title: 'تزويد شعبة كاملة',
    subtitle: 'ربط كل طلاب شعبة دفعة واحدة — الأسرع في بداية العام الدراسي.',
  },
  {
    opens: 'BulkLinkTeachers',
    icon: 'briefcase-outline',
    tone: 'warning',
    title: 'ربط معلّمين وكادر',
    subtitle: 'أرقام الكادر تُخصَّص من نطاق منفصل عن أرقام الطلاب فلا تتشابه على الجهاز.',
  },
];

export function AddDeviceLinkScreen({ navigation, route }: NativeStackScreenProps<GateAdminRoutes, 'AddDeviceLink'>) {
  // The name is optional. Without it the top line is left out and `undefined` is passed on; the
  // two bulk screens then show the id in its place.
  const { deviceId, deviceName } = route.params;
  const { ink2 } = theme();
  return (
    <Screen scroll edges={['left', 'right', 'bottom']}>
      {!!deviceName && (
        <Text style={[styles.device, { color: ink2 }]} numberOfLines={1}>
          {deviceName}
        </Text>
      )}
      <SectionLabel>اختر طريقة الربط</SectionLabel>
      {LINK_OPTIONS.map(({ opens, icon, tone, title, subtitle }) => (
        <ListRow
          key={opens}
          title={title}
          subtitle={subtitle}
          leading={<FontWell icon={icon} tone={tone} size={42} label={title} />}
          onPress={() => navigation.navigate(opens, { deviceId, deviceName })}
        />
      ))}
      <Text style={[styles.hint, { color: ink2 }]}>
        الربط وحده لا يُسجّل البصمة — بعده يضع الشخص إصبعه على الجهاز مرة واحدة كي تُسجَّل بصمته فعلياً، ثم تظهر حالته
        «متطابق» في مطابقة الجهاز.
      </Text>
    </Screen>
  );
}

const styles = StyleSheet.create({
  device: { fontSize: 14 },
  hint: { fontSize: 13 },
});
