import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvErrorBox } from '~/components/PvErrorBox';
import { PvText } from '~/components/PvText';
import { PvTextInput } from '~/components/PvTextInput';
import { useAttempt } from '~/core/hooks';
import { isMeteorError } from '~/server/meteor';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { type Account, setUserBadge } from '../restaurantService';

interface LogInWithBadgeProps {
  account: Account;
  /** Reads the account again. */
  onDone: () => Promise<unknown>;
}

/** The operator doesn't know this badge. */
const unknownBadge = 20000;

/** Links the user's restaurant badge. */
export const LogInWithBadge = ({ account, onDone }: LogInWithBadgeProps) => {
  const [holder, setHolder] = useState('');
  const [badgeNumber, setBadgeNumber] = useState('');
  const [error, setError] = useState('');
  const { isBusy, attempt } = useAttempt();
  const link = () =>
    attempt(async () => {
      try {
        await setUserBadge(account, holder, badgeNumber);
        await onDone();
        setError('');
      } catch (refusal) {
        const isUnknown = isMeteorError(refusal) && refusal.error === unknownBadge;
        setError(t(isUnknown ? 'BADGE_ERROR_WRONG_DATA' : 'BADGE_ERROR'));
      }
    });
  return (
    <>
      <PvErrorBox text={error} />
      <View style={styles.form}>
        <PvText role="heading" title={t('NO_BADGE_LINKED')} style={gStyles.text.bold16} />
        {account.subName !== 'serenest' && (
          <PvTextInput
            label={t('ENTER_YOUR_NAME')}
            placeholder={` ${t('BADGE_USER_NAME')}`}
            value={holder}
            onChangeText={setHolder}
          />
        )}
        <PvTextInput
          label={t('ENTER_YOUR_BADGE')}
          placeholder={` ${t('BADGE_NUMBER')}`}
          value={badgeNumber}
          onChangeText={setBadgeNumber}
        />
        <PvButton
          title={t('ADD_BADGE')}
          isLoading={isBusy}
          disabled={!badgeNumber}
          useDisabledStyle
          onPress={() => void link()}
        />
      </View>
    </>
  );
};

const styles = StyleSheet.create({ form: { gap: wx(16), padding: wx(16) } });
