/*
 * Shows one entry of the audit log as a card that opens on a press. Closed, it gives who did what,
 * in which module and when; open, it adds the states before and after and the metadata as JSON.
 */
import { StyleSheet } from 'react-native';

import { formatDateTime } from '../../../core/dates';
import { LeftToRight } from '../../../core/platform/LeftToRight';
import { MONOSPACE } from '../../../core/text/fonts';
import { strings } from '../../../core/text/strings';
import { SectionCard, Text, theme, typography } from '../../../ui';
import type { AuditLogEntry } from '../records';

const { auditLog } = strings;

/**
 * The parent owns the open state, so pressing the card changes nothing until `isExpanded` comes
 * back changed.
 */
interface Props {
  log: AuditLogEntry;
  isExpanded: boolean;
  onToggle: () => void;
}

/**
 * The name falls back with `||`, so an empty one is replaced like a missing user. The states are
 * mounted only while the card is open, which spares closed rows the work of building JSON.
 */
export function AuditLogRow({ log, isExpanded, onToggle }: Props) {
  const { ink, ink2 } = theme();
  return (
    <SectionCard onPress={onToggle} expanded={isExpanded} style={styles.card} testID={`audit-log-row-${log.id}`}>
      <Text style={[typography.subtitle, { color: ink }]}>
        {log.user?.fullName || auditLog.unknownUser} · {log.action}
      </Text>
      <Text style={[typography.caption, { color: ink2 }]}>
        {log.module} · {formatDateTime(log.createdAt)}
      </Text>
      {isExpanded && (
        <>
          <State label={auditLog.before} value={log.beforeState} />
          <State label={auditLog.after} value={log.afterState} />
          <State label={auditLog.metadata} value={log.metadata} />
        </>
      )}
    </SectionCard>
  );
}

function State({ label, value }: { label: string; value: unknown }) {
  const { ink, ink2 } = theme();
  // The loose comparison matches null and undefined only. Values such as 0, false or {} are still
  // shown, as a truthiness test would not do.
  if (value == null) return null;
  return (
    <>
      <Text style={[styles.label, { color: ink }]}>{label}</Text>
      <LeftToRight>
        <Text style={[styles.json, { color: ink2 }]}>{JSON.stringify(value, null, 2)}</Text>
      </LeftToRight>
    </>
  );
}

const styles = StyleSheet.create({
  card: { gap: 4 },
  label: { ...typography.caption, fontWeight: '600', marginTop: 8 },
  // eslint-disable-next-line no-restricted-syntax -- JSON is read from the left
  json: { ...typography.caption, fontFamily: MONOSPACE, textAlign: 'left' },
});
