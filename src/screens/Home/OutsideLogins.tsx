/*
 * Offers the logins that need no password form here, chosen by the flags on Dovralink. The
 * secondary login opens its own screen, while the one through the client's provider is left to the
 * parent's onSignIn. With neither flag set nothing is drawn, separators included.
 */
import { PvButton } from '~/components/PvButton';
import { pushScreen } from '~/navigation/operations';
import { type CustomLoginConfig, Dovralink } from '~/server/signIn';
import { t } from '~/translations';
import { PvOrSeparator } from './PvOrSeparator';

/**
 * Types without an entry get LOG_WITH_OUTLOOK. A config without a type counts as "azure", which
 * has no entry, and so ends there too.
 */
const titles: Partial<Record<NonNullable<CustomLoginConfig['type']>, string>> = {
  okta: 'LOG_WITH_OKTA',
  saml: 'LOG_WITH_SAML',
};

interface OutsideLoginsProps {
  /** Signs in through the client's own identity provider. */
  onSignIn: () => void;
}

/** The ways in beside the password, as far as the client has any. */
export const OutsideLogins = ({ onSignIn }: OutsideLoginsProps) => {
  const { hasSecondaryLogin, hasCustomLogin, customLoginConfig } = Dovralink;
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
      {hasCustomLogin && (
        <>
          <PvButton title={t(titles[customLoginConfig.type ?? 'azure'] ?? 'LOG_WITH_OUTLOOK')} onPress={onSignIn} />
          <PvOrSeparator />
        </>
      )}
    </>
  );
};
