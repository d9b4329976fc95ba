import { Component, type ReactNode } from 'react';

import { canOpen, useAppNavigation } from '../../core/navigation';
import { queryClient } from '../../core/queryClient';
import { strings } from '../../core/text/strings';
import { ErrorView } from '../kit';
import { ProfileAction } from './HeaderActions';
import { LightHeader } from './LightHeader';
import { useInstituteIdentity } from './useInstituteIdentity';

interface Props {
  /** False for a screen that draws its own header, which fails with it. */
  isUnderHeader: boolean;
  children: ReactNode;
}

/** Keeps a screen that fails to render from taking the whole app with it. */
export class ScreenBoundary extends Component<Props> {
  override state = { hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  retry = () => {
    // The screen is gone, so its queries are inactive. From the cache it would get the answer that it failed on. What
    // has no `queryFn` wasn't fetched: the marks of an unsaved sheet wait there for whoever typed them.
    queryClient.removeQueries({ type: 'inactive', predicate: ({ options }) => !!options.queryFn });
    // Those that another screen reads too still have it, so that the screen fails again until they have been read anew.
    void queryClient.invalidateQueries().then(() => this.setState({ hasFailed: false }));
    this.setState({ hasFailed: false });
  };

  override render() {
    if (!this.state.hasFailed) return this.props.children;
    return (
      <>
        {!this.props.isUnderHeader && <SpareHeader />}
        <ErrorView message={strings.common.genericError} onRetry={this.retry} />
      </>
    );
  }
}

/** Keeps the way back and the account within reach. */
function SpareHeader() {
  const { name } = useInstituteIdentity();
  const navigation = useAppNavigation();
  const { type, index } = navigation.getState();
  return (
    <LightHeader
      title={name ?? strings.institute.platformName}
      onBack={type === 'stack' && index > 0 ? navigation.goBack : undefined}
      right={canOpen(navigation, 'AccountProfile') && <ProfileAction />}
      floating={false}
    />
  );
}
