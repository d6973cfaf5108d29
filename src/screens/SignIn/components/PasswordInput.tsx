import { useState } from 'react';
import { PvManagerInput, type PvManagerInputProps } from '~/components/PvManagerInput';
import { t } from '~/translations';

interface PasswordInputProps extends PvManagerInputProps<boolean> {
  value: string;
  onChangeText: (password: string) => void;
  /** For a password that is being chosen: managers offer to make one up, and to keep it. */
  isNew?: boolean;
}

const known = { autoComplete: 'current-password', textContentType: 'password' } as const;
const chosen = {
  autoComplete: 'new-password',
  textContentType: 'newPassword',
  // What a made-up password has to fulfil.
  passwordRules: 'minlength: 12; required: lower; required: upper; required: digit; required: [!@#$%^&*];',
} as const;

/** A password, hidden until the user wants to see it. */
export const PasswordInput = ({ isNew, onChangeText, value, ...props }: PasswordInputProps) => {
  const [isShown, setIsShown] = useState(false);
  return (
    <PvManagerInput
      label={t('PASSWORD')}
      required
      value={value}
      onChangeText={onChangeText}
      secureTextEntry={!isShown}
      autoCapitalize="none"
      autoCorrect={false}
      clearButtonMode="while-editing"
      clearButtonAndroid={value}
      clearState={() => onChangeText('')}
      buttonImage={{
        image: 'views',
        label: t(isShown ? 'PASSWORD_HIDE' : 'PASSWORD_SHOW'),
        callback: setIsShown,
        data: !isShown,
      }}
      {...(isNew ? chosen : known)}
      {...props}
    />
  );
};
