import { PvButton } from '~/components/PvButton';
import { pushScreen } from '~/navigation/operations';
import type { CustomLoginConfig } from '~/server/signIn';
import { t } from '~/translations';
import { PvOrSeparator } from './PvOrSeparator';

const titles: Partial<Record<NonNullable<CustomLoginConfig['type']>, string>> = {
  okta: 'LOG_WITH_OKTA',
  saml: 'LOG_WITH_SAML',
};

interface OutsideLoginsProps {
  /** Another tenant has a way in of its own. */
  hasSecondaryLogin: boolean;
  /** What signs the client's people in, if anything but the password does. */
  type: CustomLoginConfig['type'];
  /** Signs in through the client's own identity provider. */
  onSignIn: () => void;
}

/** The ways in beside the password, as far as the client has any. */
export const OutsideLogins = ({ hasSecondaryLogin, type, onSignIn }: OutsideLoginsProps) => {
  const openSecondaryLogin = () =>
    void pushScreen({ screen: 'login.guestLogin', passProps: { isSecondaryLogin: true } });
  return (
    <>
      {hasSecondaryLogin && (
        <>
          <PvButton title={t('LOG_PRIVATE_TENANT')} onPress={openSecondaryLogin} />
          <PvOrSeparator />
        </>
      )}
      {type && (
        <>
          <PvButton title={t(titles[type] ?? 'LOG_WITH_OUTLOOK')} onPress={onSignIn} />
          <PvOrSeparator />
        </>
      )}
    </>
  );
};
