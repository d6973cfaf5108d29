import { useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvErrorBox } from '~/components/PvErrorBox';
import type { PvManagerInputHandle } from '~/components/PvManagerInput';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { buildSettings } from '~/core/config';
import { useLoadable } from '~/core/hooks';
import { dismissModal, pushScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { KeyboardScrollView } from '~/platform/keyboard';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { Acceptance } from '../components/Acceptance';
import { fulfilsRulesButDigit } from '../passwordRules';
import { BuildingFields } from './components/BuildingFields';
import { PersonFields } from './components/PersonFields';
import { RNReCaptcha } from './components/RNReCaptcha';
import { isCaptchaToken, isComplete, nothingEntered, type SignUpEntries } from './signUpRules';
import { getDomainConfig } from './signUpService';
import { useSubmission } from './useSubmission';

interface SingUpProps extends Pick<ScreenProps, 'componentId' | 'push'> {
  /** The sign-in lies beneath. */
  fromLogin?: boolean;
}

/** Creates an account for somebody who has none. */
const SingUp = ({ fromLogin, componentId, push }: SingUpProps) => {
  const domain = useLoadable(getDomainConfig);
  const [entries, setEntries] = useState(nothingEntered);
  const change = (changes: Partial<SignUpEntries>) => setEntries((former) => ({ ...former, ...changes }));
  const { captchaKey, captchaPage, captchaScript } = buildSettings();
  const isReady = domain.data !== undefined && isComplete(domain.data, entries, Boolean(captchaKey));
  const { isBusy, submit } = useSubmission(push);
  const [error, setError] = useState('');
  useEffect(() => setError(''), [isReady]);
  const codeField = useRef<PvManagerInputHandle>(null);

  const { captcha, acceptedTerms, acceptedPP, password = '' } = entries;
  const isCaptchaLost = captcha !== '' && !isCaptchaToken(captcha);
  const checkPassword = () => {
    setError(fulfilsRulesButDigit(password) ? '' : t('BAD_PASSWORD_FIELD'));
    codeField.current?.focus();
  };
  const onSubmit = async () => {
    if (domain.data) setError((await submit(domain.data, entries)) ?? '');
  };
  const read = (passProps?: { isPrivacyPolicy: boolean }) => void push({ screen: 'login.webview', passProps });
  const goToLogin = async () => {
    if (!fromLogin) await pushScreen({ screen: 'login.login' });
    await dismissModal(componentId);
  };

  return (
    <PvPageContent border>
      <PvErrorBox text={isCaptchaLost ? t('FILL_CAPTCHA') : error} />
      <KeyboardScrollView contentContainerStyle={styles.form}>
        <PersonFields entries={entries} onChange={change} onEnd={checkPassword} />
        <BuildingFields domain={domain} entries={entries} onChange={change} codeField={codeField} />
        <Acceptance
          text={t('TERM_CONDITION1')}
          link={t('TERM_CONDITION2')}
          onOpen={() => read()}
          isGiven={acceptedTerms}
          onChange={(isGiven) => change({ acceptedTerms: isGiven })}
        />
        <Acceptance
          text={t('PRIVACY_POLICY1')}
          link={t('PRIVACY_POLICY2')}
          onOpen={() => read({ isPrivacyPolicy: true })}
          isGiven={acceptedPP}
          onChange={(isGiven) => change({ acceptedPP: isGiven })}
        />
        {captchaKey !== '' && (
          <RNReCaptcha
            siteKey={captchaKey}
            script={captchaScript}
            url={captchaPage}
            onMessage={({ nativeEvent }) => change({ captcha: nativeEvent.data })}
            isCaptchaOk={isCaptchaToken(captcha)}
          />
        )}
        <PvButton title={t('REGISTER')} disabled={!isReady} useDisabledStyle onPress={onSubmit} />
        <PvText title={t('HAVE_ACCOUNT1')} style={[gStyles.text.gray14, gStyles.text.center, gStyles.mt16]} />
        <PvButton flatError title={t('HAVE_ACCOUNT2')} onPress={goToLogin} />
      </KeyboardScrollView>
      <PvSpinner visible={isBusy} />
    </PvPageContent>
  );
};
export default SingUp;

const styles = StyleSheet.create({ form: { padding: wx(24), gap: wx(8) } });
