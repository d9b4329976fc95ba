import type { ReactElement, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { getErrorMessage } from '../../core/http/errors';
import { Text } from '../../core/text/Text';
import { theme } from '../../core/theme/engine';
import { radius, spacing } from '../../core/theme/tokens';
import { useOneAtATime } from '../../core/useOneAtATime';
import { DButton } from '../board';
import { ErrorView, LoadingView } from '../kit';
import { Icon } from '../icons';
import { StateView } from '../student/StateView';
import type { Reading } from './reading';

interface Props<Data> {
  query: Reading<Data>;
  /** Shown until the first answer. */
  waiting?: ReactElement;
  /** The title above the error message: "تعذّر تحميل الطلاب". */
  failureTitle?: string;
  /** Makes the error message, where the server's own isn't the one to show. */
  explain?: (error: Error) => string;
  /** Shown in place of an empty list. */
  empty?: ReactElement;
  children?: (data: Data) => ReactNode;
}

/**
 * Shows a query's data, or its loading, error or empty state. When a refetch fails, the old records stay, with the
 * error and a retry button above them.
 */
export function Loaded<Data>(props: Props<Data>) {
  const { query, waiting = <LoadingView />, failureTitle, explain = getErrorMessage, empty, children } = props;
  const { data, error, refetch } = query;
  if (data !== undefined) {
    const hasNothing = Array.isArray(data) && data.length === 0;
    return (
      <>
        {error && <NotRefreshed error={error} refetch={refetch} explain={explain} />}
        {hasNothing && empty ? empty : children?.(data)}
      </>
    );
  }
  if (!error) return waiting;
  const reason = { message: explain(error), onRetry: () => void refetch() };
  return failureTitle ? <StateView tone="error" title={failureTitle} {...reason} /> : <ErrorView {...reason} />;
}

interface NotRefreshedProps extends Pick<Props<unknown>, 'explain'>, Pick<Reading<unknown>, 'refetch'> {
  error: Error;
}

/** The error of a failed refetch, above the old records. It is one line, so that they hardly move. */
export function NotRefreshed({ error, refetch, explain = getErrorMessage }: NotRefreshedProps) {
  const [retry, retrying] = useOneAtATime(refetch);
  const { danger, dangerSoft, ink2 } = theme();
  return (
    <View role="alert" style={[styles.line, { backgroundColor: dangerSoft }]}>
      <Icon name="alert" size={18} color={danger} />
      <Text style={[styles.reason, { color: ink2 }]}>{explain(error)}</Text>
      <DButton label="إعادة المحاولة" variant="ghost" small loading={retrying} onPress={() => void retry()} />
    </View>
  );
}

const styles = StyleSheet.create({
  // Has its own padding, since the page's may begin only below it.
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    padding: 8,
    paddingStart: spacing.md,
    borderRadius: radius.sm,
  },
  reason: { flex: 1, fontSize: 13 },
});
