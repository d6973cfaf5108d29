import { PvManagerInput, type PvManagerInputProps } from '~/components/PvManagerInput';
import { t } from '~/translations';

interface EmailInputProps extends PvManagerInputProps {
  value: string;
  onChangeText: (email: string) => void;
}

/** The address that somebody signs in with, without the blanks that keyboards put around it. */
export const EmailInput = ({ onChangeText, value, ...props }: EmailInputProps) => (
  <PvManagerInput
    label={t('EMAIL')}
    required
    placeholder={t('TYPE_EMAIL')}
    value={value}
    onChangeText={(text) => onChangeText(text.trim())}
    autoCapitalize="none"
    autoCorrect={false}
    autoComplete="username"
    textContentType="username"
    inputMode="email"
    clearButtonMode="while-editing"
    clearButtonAndroid={value}
    clearState={() => onChangeText('')}
    {...props}
  />
);
