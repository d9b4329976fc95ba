/*
 * Asks for the code of an institute, looks the institute up and selects it. The screen itself is
 * only layout; the typed text, the error and the lookup belong to useInstituteLookup. The go key
 * and the button call the same start, so the same checks apply to both. A code is normalised,
 * checked, fetched and selected in that order, and the first step that fails puts its error at the
 * field.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { getErrorMessage, getErrorStatus } from '../../../core/http/errors';
import { fetchInstituteByCode, normalizeTenantCode } from '../../../core/institute/api';
import { useInstituteStore } from '../../../core/institute/store';
import { strings } from '../../../core/text/strings';
import { Text } from '../../../core/text/Text';
import { theme } from '../../../core/theme/engine';
import { spacing } from '../../../core/theme/tokens';
import { useOneAtATime } from '../../../core/useOneAtATime';
import { DButton, Glass, Well } from '../../../ui/board';
import { TextField } from '../../../ui/inputs';
import { tenantCodePattern } from '../formRules';
import { CancelAddingButton } from '../parts/CancelAddingButton';
import { CardTitle } from '../parts/CardTitle';
import { CentredPage } from '../parts/CentredPage';
import { PlatformHeader } from '../parts/PlatformHeader';

/**
 * The first screen on a new device. It and its parts import from the folders inside `ui`, because `ui/index.ts` would
 * load the whole design system before anything is shown.
 */
export function TenantCodeScreen() {
  const lookup = useInstituteLookup();
  return (
    <CentredPage space={32}>
      <PlatformHeader tagline={strings.institute.platformTagline} />
      <Glass padded style={styles.card}>
        <View style={styles.intro}>
          <Well icon="building" size={46} />
          <CardTitle>{strings.institute.codeTitle}</CardTitle>
          <Text style={[styles.hint, { color: theme().ink2 }]}>{strings.institute.codeHint}</Text>
        </View>
        <TextField
          label={strings.login.tenantCodeLabel}
          icon="key"
          value={lookup.typed}
          onChangeText={lookup.type}
          error={lookup.error}
          autoCapitalize="none"
          autoCorrect={false}
          autoComplete="off"
          returnKeyType="go"
          onSubmitEditing={lookup.start}
          testID="tenant-code-input"
        />
        <DButton
          block
          label={strings.institute.continue}
          iconAfter="chevL"
          loading={lookup.busy}
          onPress={lookup.start}
          testID="tenant-code-submit"
        />
        <CancelAddingButton />
      </Glass>
    </CentredPage>
  );
}

/** Selecting the institute replaces this screen with the login screen. */
function useInstituteLookup() {
  const { institute, select } = useInstituteStore();
  // An institute that is already selected supplies the first text. This is only an initial value,
  // so a later change in the store doesn't replace what the user types.
  const [typed, setTyped] = useState(institute?.code ?? '');
  const [error, setError] = useState<string>();

  const [start, busy] = useOneAtATime(async () => {
    // The checks and the request use the normalised code, while the field keeps the text as it was
    // typed.
    const code = normalizeTenantCode(typed);
    // Tested before the pattern, so that a blank field is reported as required and not as
    // malformed. The return only leaves early; the result of setError isn't used.
    if (!code) return setError(strings.login.tenantCodeRequired);
    // Spares a request for a code that can't be right. The shared pattern must not get the g flag,
    // because test would then remember its position from one call to the next.
    if (!tenantCodePattern.test(code)) return setError(strings.login.tenantCodeInvalid);
    // Removes the error of the last attempt before the request, so that it isn't shown while the
    // new lookup runs.
    setError(undefined);
    try {
      // Selecting is awaited inside the try as well, so a failure there is reported like a failed
      // lookup and doesn't go unhandled.
      await select(await fetchInstituteByCode(code));
    } catch (failure) {
      // A 404 is read as no institute having this code. Other failures, such as a 500, get the
      // general text, so that the user doesn't doubt a correct code.
      setError(getErrorStatus(failure) === 404 ? strings.institute.notFound : getErrorMessage(failure));
    }
  });

  // An edit clears the error, because it was about the previous text.
  const type = (text: string) => {
    setTyped(text);
    setError(undefined);
  };
  return { typed, type, error, busy, start };
}

const styles = StyleSheet.create({
  card: { gap: spacing.md },
  intro: { alignItems: 'center', gap: 6 },
  hint: { fontSize: 13, lineHeight: 21, textAlign: 'center' },
});
