import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { isValidEmail } from '~/core/texts';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { ElevatedCard } from '../ElevatedCard';
import { PvImageTouchable } from '../PvImageTouchable';
import { PvManagerInput, type PvManagerInputHandle } from '../PvManagerInput';
import type { ExternalParticipant } from './participantRules';

interface ParticipantCardProps {
  participant: ExternalParticipant;
  onChange: (change: Partial<ExternalParticipant>) => void;
  onRemove: () => void;
}

export const ParticipantCard = ({
  participant: { firstname, lastname, email },
  onChange,
  onRemove,
}: ParticipantCardProps) => {
  const lastnameInput = useRef<PvManagerInputHandle>(null);
  const emailInput = useRef<PvManagerInputHandle>(null);
  return (
    <ElevatedCard>
      <View style={gStyles.p16}>
        <PvManagerInput
          required
          label={t('FIRST_NAME')}
          placeholder={t('RESERVATION__EXTERN_FNAME_PH')}
          value={firstname}
          onChangeText={(text) => onChange({ firstname: text })}
          returnKeyType="next"
          onSubmitEditing={() => lastnameInput.current?.focus()}
        />
        <PvManagerInput
          ref={lastnameInput}
          required
          label={t('LAST_NAME')}
          placeholder={t('RESERVATION__EXTERN_LNAME_PH')}
          value={lastname}
          onChangeText={(text) => onChange({ lastname: text })}
          returnKeyType="next"
          onSubmitEditing={() => emailInput.current?.focus()}
        />
        <PvManagerInput
          ref={emailInput}
          required
          label={t('EMAIL')}
          placeholder={t('RESERVATION__EXTERN_MAIL_PH')}
          value={email}
          onChangeText={(text) => onChange({ email: text.trim() })}
          error={email && !isValidEmail(email) ? t('BAD_EMAIL') : undefined}
          inputMode="email"
          autoCapitalize="none"
          autoCorrect={false}
        />
      </View>
      <PvImageTouchable name="trash" aria-label={t('DELETE')} onPress={onRemove} containerStyle={styles.remove} />
    </ElevatedCard>
  );
};

const styles = StyleSheet.create({ remove: { position: 'absolute', top: wx(12), right: wx(16) } });
