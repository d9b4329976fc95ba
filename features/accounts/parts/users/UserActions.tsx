/*
 * Decides from an account's role, activity and archive state which buttons to show. Editing is
 * offered for each account, an archived student can be enrolled again, and a guardian's button
 * leads to the children. These buttons pass the account's data on to other screens, while turning
 * the account on or off happens here through useActivation, with any failure shown at the top.
 */
import { useState } from 'react';

import { getAuthErrorMessage } from '../../../../core/http/errors';
import { canOpen, useAppNavigation } from '../../../../core/navigation';
import { useAuth } from '../../../../core/session/operations';
import { ltr } from '../../../../core/text/arabic';
import { strings } from '../../../../core/text/strings';
import { Button, FailureLine } from '../../../../ui';
import type { UserAccount } from '../../records';
import { archivedYearName, canDeactivateUser, toReenrollPrefill } from '../../rules';
import { Hint } from '../Hint';
import { useActivation } from './useActivation';

const { userDetail } = strings;

/** The buttons for users who may manage the account. */
export function UserActions({ account }: { account: UserAccount }) {
  // Also needed by canOpen, which hides the enrolment and guardian buttons if their screens can't
  // be opened.
  const navigation = useAppNavigation();
  // The signed-in user, as opposed to the account on display; canDeactivateUser needs both.
  const actor = useAuth().user;
  const [failure, setFailure] = useState<string | null>(null);
  // Turning on and turning off share this one hook, and so one pending state and one failure line.
  const { turnOn, askToTurnOff, isChanging } = useActivation(account.id, (reason) => {
    setFailure(getAuthErrorMessage(reason));
  });
  // An inactive account that is archived gets no reactivate button. As the hints say, a student's
  // account is activated by enrolling again, and a guardian's by linking a child of the current
  // year.
  const { id, fullName, role, isActive, archived } = account;
  // If this is empty, the hint speaks of an archived year without naming it.
  const archivedYear = archivedYearName(account);
  return (
    <>
      <FailureLine text={failure} />
      <Button
        label={userDetail.edit}
        onPress={() => navigation.navigate('UserEdit', { user: account })}
        testID="user-detail-edit"
      />
      {archived && role === 'STUDENT' && canOpen(navigation, 'NewStudent') && (
        <>
          <Hint>
            {`هذا الطالب من ${archivedYear ? ltr(archivedYear) : 'سنة مؤرشفة'}. لنقله إلى السنة الحالية أعد تسجيله — يُفعَّل حسابه بنفس بيانات الدخول، ويبقى سجلّه السابق في الأرشيف.`}
          </Hint>
          <Button
            label="إعادة تسجيل في السنة الحالية"
            onPress={() => navigation.navigate('NewStudent', { reenroll: toReenrollPrefill(account) })}
            testID="user-detail-reenroll"
          />
        </>
      )}
      {archived && role === 'GUARDIAN' && (
        <Hint>لا أبناء لولي الأمر هذا في السنة الحالية. اربطه بابن مسجّل فيها فيُفعَّل حسابه وينتقل إلى «الحاليين».</Hint>
      )}
      {role === 'GUARDIAN' && canOpen(navigation, 'GuardianDetail') && (
        <Button
          label={archived ? 'ربط بابن في السنة الحالية' : 'أبناء ولي الأمر'}
          variant={archived ? 'primary' : 'secondary'}
          onPress={() => navigation.navigate('GuardianDetail', { userId: id, fullName })}
          testID="user-detail-guardian-children"
        />
      )}
      {canDeactivateUser(actor, account) && (
        <Button
          label={userDetail.deactivate}
          variant="secondary"
          loading={isChanging}
          onPress={() => {
            // Removes the message of an earlier attempt, so that it doesn't look like the result
            // of this one.
            setFailure(null);
            askToTurnOff();
          }}
          testID="user-detail-deactivate"
        />
      )}
      {!isActive && !archived && (
        <Button
          label={userDetail.reactivate}
          variant="secondary"
          loading={isChanging}
          onPress={() => {
            setFailure(null);
            turnOn();
          }}
          testID="user-detail-reactivate"
        />
      )}
    </>
  );
}
