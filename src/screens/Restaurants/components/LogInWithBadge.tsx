import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvErrorBox } from '~/components/PvErrorBox';
import { PvText } from '~/components/PvText';
import { PvTextInput } from '~/components/PvTextInput';
import { useAttempt } from '~/core/hooks';
import { getDoubtText } from '~/server/errorText';
import { isMeteorError } from '~/server/meteor';
import { createSender } from '~/server/sendOnce';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { type Account, getUserBadge, setUserBadge } from '../restaurantService';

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
  const [sendOnce] = useState(createSender);
  const link = () =>
    attempt(async () => {
      try {
        await sendOnce({
          choice: [holder, badgeNumber],
          send: () => setUserBadge(account, holder, badgeNumber),
          look: async () => ((await getUserBadge(account)) ? [badgeNumber] : []),
          known: () => [], // who has one isn't asked
        });
        await onDone();
        setError('');
      } catch (refusal) {
        const isUnknown = isMeteorError(refusal) && refusal.error === unknownBadge;
        setError(getDoubtText(refusal, t(isUnknown ? 'BADGE_ERROR_WRONG_DATA' : 'BADGE_ERROR')));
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
