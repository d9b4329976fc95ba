import { RefreshControl, type RefreshControlProps } from 'react-native';

import { theme } from '../../core/theme/engine';

interface Props extends Pick<RefreshControlProps, 'style' | 'children'> {
  onRefresh: () => void;
  refreshing?: boolean;
}

/** The `refreshControl` of a scroll view or list: pulled down on a phone, a small button in a browser. */
export function PullRefresh({ refreshing = false, ...rest }: Props) {
  const { primary, primaryText } = theme();
  return <RefreshControl refreshing={refreshing} tintColor={primaryText} colors={[primary]} {...rest} />;
}
