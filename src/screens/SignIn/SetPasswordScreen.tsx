/*
 * Combines the shared password form with two acceptance boxes. The link hook receives the token
 * along with the functions that check the invitation and accept it, and its state feeds the form.
 * The boxes are kept as local state and only hold the form back; their values are not passed to
 * the save step.
 */
import { useState } from 'react';
import { pushScreen } from '~/navigation/operations';
import { t } from '~/translations';
import { Acceptance } from './components/Acceptance';
import { NewPasswordForm } from './components/NewPasswordForm';
import { acceptInvitation, findInvitedUser } from './passwordLinkService';
import { fulfilsAllRules } from './passwordRules';
import { usePasswordLink } from './usePasswordLink';

/**
 * Called without props for the terms and with isPrivacyPolicy for the policy.
 */
const read = (passProps?: Record<string, unknown>) => void pushScreen({ screen: 'login.webview', passProps });

/** Opened by the link of an invitation, has the invited person choose a password, and signs them in. */
export default function SetPasswordScreen({ token = '' }: { token?: string }) {
  const { isBusy, failure, submit } = usePasswordLink({ token, check: findInvitedUser, save: acceptInvitation });
  // Both start unticked, and both must be ticked before the form can be submitted.
  const [acceptsTerms, setAcceptsTerms] = useState(false);
  const [acceptsPolicy, setAcceptsPolicy] = useState(false);
  return (
    <NewPasswordForm
      title={t('NEW_PASSWORD_TXT')}
      submitTitle={t('PASSWORD_SAVE')}
      isAllowed={fulfilsAllRules}
      isAnswered={acceptsTerms && acceptsPolicy}
      isBusy={isBusy}
      failure={failure}
      onSubmit={submit}
    >
      <Acceptance
        text={t('TERM_CONDITION1')}
        link={t('TERM_CONDITION2')}
        onOpen={() => read()}
        isGiven={acceptsTerms}
        onChange={setAcceptsTerms}
      />
      <Acceptance
        text={t('PRIVACY_POLICY1')}
        link={t('PRIVACY_POLICY2')}
        onOpen={() => read({ isPrivacyPolicy: true })}
        isGiven={acceptsPolicy}
        onChange={setAcceptsPolicy}
      />
    </NewPasswordForm>
  );
}
