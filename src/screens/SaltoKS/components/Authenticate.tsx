/*
 * Offers the sign-in that turns the phone into a key. A press builds a new address, opens the page
 * and hands what comes back to the app's own link handling, so this component never reads the code
 * itself. The error box stands for a sign-in that failed after its return as well as for a page
 * that couldn't be opened.
 */
import { useState } from 'react';
import { PvErrorBox } from '~/components/PvErrorBox';
import { useAttempt } from '~/core/hooks';
import { PvNavRedirections } from '~/navigation/redirections/PvNavRedirections';
import { openLinkedSignIn } from '~/platform/authSession/linkedSignIn';
import { t } from '~/translations';
import type { Salto } from '../useSaltoConfig';
import { SaltoStep } from './SaltoStep';
import { StepButton } from './StepButton';

interface Props {
  salto: Salto;
  /** The last sign-in returned, but the phone didn't become a key. */
  hasSignInFailed: boolean;
}

/** Makes the phone a key, by a sign-in on the maker's page. */
export const Authenticate = ({ salto, hasSignInFailed }: Props) => {
  const { isBusy, attempt } = useAttempt();
  // The prop gives only the first value: a press clears it, and a later change of the prop doesn't
  // reach this state while the component stays mounted.
  const [hasFailed, setFailed] = useState(hasSignInFailed);
  const signIn = async () => {
    setFailed(false);
    try {
      const returned = await openLinkedSignIn(salto.getSaltoAuthUrl(), salto.callbackUrl);
      // An empty return isn't taken for a failure: no error shows, and the button can be pressed
      // again.
      if (returned) PvNavRedirections.openLink(returned);
    } catch (error) {
      console.warn('The sign-in page of Salto KS could not be opened', error);
      setFailed(true);
    }
  };
  return (
    <>
      <PvErrorBox text={hasFailed ? t('ERROR_OCCURED') : undefined} />
      <SaltoStep icon="profileSalto" title={t('SALTOKS__BADGE_ACTIVATION')} text={t('SALTOKS__BADGE_ACTIVATION_DESC')}>
        <StepButton
          title={t('SALTOKS__BADGE_ACTIVATION_AUTH')}
          isLoading={isBusy}
          onPress={() => void attempt(signIn)}
        />
      </SaltoStep>
    </>
  );
};
