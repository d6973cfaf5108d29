/*
 * Joins the shared password form to the link hook: the hook gets the token, a check and a save
 * step, and returns the state and submit function that the form needs.
 */
import { Alerts } from '~/components/alerts';
import { popScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { t } from '~/translations';
import { NewPasswordForm } from './components/NewPasswordForm';
import { checkResetLink, replacePassword } from './passwordLinkService';
import { fulfilsRulesButDigit } from './passwordRules';
import { usePasswordLink } from './usePasswordLink';

interface ResetPasswordScreenProps extends Pick<ScreenProps, 'componentId'> {
  token?: string;
}

/** Opened by the link of a mail, replaces a forgotten password. */
export default function ResetPasswordScreen({ componentId, token = '' }: ResetPasswordScreenProps) {
  // The order counts: if replacePassword rejects, neither the success alert nor the return to the
  // previous screen happens, and the rejection passes to the caller of save.
  const save = async (link: string, password: string) => {
    await replacePassword(link, password);
    Alerts.alert(t('SUCCESS'), '');
    await popScreen(componentId);
  };
  const { isBusy, failure, submit } = usePasswordLink({ token, check: checkResetLink, save });
  return (
    <NewPasswordForm
      title={t('RESET_PASSWORD__TITLE')}
      submitTitle={t('RESET_PASSWORD__UPDATE')}
      isAllowed={fulfilsRulesButDigit}
      isBusy={isBusy}
      failure={failure}
      onSubmit={submit}
    />
  );
}
