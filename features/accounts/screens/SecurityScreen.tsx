/*
 * Offers logging out and nothing else. The flow lives in useLogout, whose failure fills the line
 * above the button and whose leaving flag drives the button's loading state.
 */
import { strings } from '../../../core/text/strings';
import { Button, FailureLine } from '../../../ui';
import { BadgePage } from '../parts/BadgePage';
import { useLogout } from '../parts/useLogout';

export function SecurityScreen() {
  const { logout, leaving, failure } = useLogout();
  return (
    <BadgePage icon="shield-outline" title={strings.security.title}>
      <FailureLine text={failure} />
      <Button
        variant="secondary"
        label={strings.security.logout}
        loading={leaving}
        onPress={logout}
        testID="security-logout"
      />
    </BadgePage>
  );
}
