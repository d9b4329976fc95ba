import { RefreshControl, type RefreshControlProps } from 'react-native';

import { theme } from '../../core/theme/engine';

interface Props extends Pick<RefreshControlProps, 'style' | 'children'> {
  onRefresh: () => void;
  refreshing: boolean;
}

/** The `refreshControl` of a scroll view or list: pulled down on a phone, a small button in a browser. */
export function PullRefresh(props: Props) {
  const { primary, primaryText } = theme();
  return <RefreshControl tintColor={primaryText} colors={[primary]} {...props} />;
}
