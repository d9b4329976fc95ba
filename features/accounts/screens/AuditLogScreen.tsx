/*
 * Shows the audit log as an endless list under a header of filter fields. Typed values are merged
 * with the user from the route into one filter, which goes to useAuditLog and also picks the text
 * for an empty list. Which rows are expanded is kept here by id, apart from the rows themselves.
 */
import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { strings } from '../../../core/text/strings';
import { EmptyState, SectionCard, Text, TextField, theme, typography } from '../../../ui';
import { AuditLogRow } from '../parts/AuditLogRow';
import { EndlessList } from '../../../ui/lists';
import { useAuditLog } from '../queries';
import type { AuditLogFilter } from '../records';
import type { OfficeRoutes } from '../routes';

const { auditLog, common } = strings;

export function AuditLogScreen() {
  const userId = useRoute<RouteProp<OfficeRoutes, 'AuditLog'>>().params?.userId;
  // Holds only what the fields edit; the user from the route stays outside, so typing can't lose
  // it.
  const [typed, setTyped] = useState<AuditLogFilter>({});
  const [expanded, setExpanded] = useState<ReadonlySet<string>>(new Set());
  const filter = { userId, ...typed };

  const toggle = (id: string) =>
    setExpanded((ids) => {
      // React compares state by identity, so the change is made on a copy. delete returns true if
      // the id was there, which collapses the row; otherwise add expands it and returns the same
      // set.
      const others = new Set(ids);
      return others.delete(id) ? others : others.add(id);
    });

  // A function that returns an element, not a component: a component defined in here would be a
  // new type on each render, and its field would lose focus while typing.
  const fieldFor = (part: keyof AuditLogFilter, label: string, placeholder?: string) => (
    <TextField
      label={label}
      placeholder={placeholder}
      returnKeyType="search"
      value={typed[part] ?? ''}
      // Leaves empty fields out of the filter.
      onChangeText={(text) => setTyped((others) => ({ ...others, [part]: text || undefined }))}
      testID={`audit-log-${part}`}
    />
  );

  // The route's user counts as a filter too, so an empty log opened for one user shows the text
  // for filtered results.
  return (
    <EndlessList
      query={useAuditLog(filter)}
      header={
        <>
          <Text style={[typography.caption, { color: theme().ink2 }]}>{common.readOnlyLog}</Text>
          <SectionCard style={styles.filter}>
            {fieldFor('module', auditLog.filterByModule)}
            {fieldFor('action', auditLog.filterByAction)}
            <View style={styles.days}>
              <View style={styles.day}>{fieldFor('from', auditLog.filterByDateFrom, 'YYYY-MM-DD')}</View>
              <View style={styles.day}>{fieldFor('to', auditLog.filterByDateTo, 'YYYY-MM-DD')}</View>
            </View>
          </SectionCard>
        </>
      }
      empty={<EmptyState title={Object.values(filter).some(Boolean) ? auditLog.emptyFiltered : auditLog.emptyTrue} />}
      renderRow={(log) => <AuditLogRow log={log} isExpanded={expanded.has(log.id)} onToggle={() => toggle(log.id)} />}
    />
  );
}

const styles = StyleSheet.create({
  filter: { gap: 12 },
  days: { flexDirection: 'row', gap: 12 },
  day: { flex: 1 },
});
