import { StyleSheet } from 'react-native';

import type { PickedFile } from '../../../core/files';
import { Icon, Text, theme } from '../../../ui';
import { Press } from '../../../ui/board';
import { megabytes } from '../fileSize';

interface Props {
  file: PickedFile | undefined;
  onPress: () => void;
}

/** The right-to-left mark keeps the order of a line that begins with a Latin word. */
const PDF_ONLY = '\u200fPDF فقط — الحدّ الأقصى 20 م.ب';

/** Shows the chosen file. Pressing it opens the file picker. */
export function FileArea({ file, onPress }: Props) {
  const { ink, ink2, primaryText, glassLine } = theme();
  return (
    <Press onPress={onPress} testID="document-file" style={[styles.area, { borderColor: glassLine }]}>
      <Icon name={file ? 'file' : 'upload'} size={26} color={primaryText} />
      <Text numberOfLines={2} style={[styles.name, { color: ink }]}>
        {file?.name ?? 'اختر ملف PDF'}
      </Text>
      <Text style={[styles.hint, { color: ink2 }]}>{file ? megabytes(file.size) : PDF_ONLY}</Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  area: { alignItems: 'center', gap: 4, padding: 16, borderWidth: 1.5, borderStyle: 'dashed', borderRadius: 14 },
  name: { fontSize: 15, fontWeight: '700', textAlign: 'center' },
  hint: { fontSize: 12.5 },
});
