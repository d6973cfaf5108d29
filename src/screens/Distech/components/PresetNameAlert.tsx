/*
 * Asks for a name in an alert with a text field and two buttons. The parent owns the name and the
 * error: each typed change goes out through `onChange` and comes back as `name`. Confirming runs
 * `onConfirm` through `useAttempt`, and the confirm button is disabled while that is busy. The
 * alert doesn't close itself; the parent has to change `visible`.
 */
import { StyleSheet, View } from 'react-native';
import { PvAlert } from '~/components/PvAlert';
import { PvText } from '~/components/PvText';
import { PvTextInput } from '~/components/PvTextInput';
import { PvTouchable } from '~/components/PvTouchable';
import { useAttempt } from '~/core/hooks';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';

interface Props {
  visible: boolean;
  /** Nothing until something was typed. */
  name?: string;
  /** Why that name was not taken. */
  error?: string;
  onChange: (name: string) => void;
  onConfirm: (name: string) => Promise<void>;
  onClose: () => void;
}

/** Asks under which name the current values are to be saved. */
export const PresetNameAlert = ({ visible, name, error, onChange, onConfirm, onClose }: Props) => {
  const { isBusy, attempt } = useAttempt();
  // An error from the parent wins. Without one, `undefined` gives no message, so a fresh alert
  // doesn't complain, while a name that was typed and deleted is `''` and does.
  const message = error ?? (name === '' ? t('GTB_EDIT_NAME_ERROR') : undefined);
  // A name like `Lab` passes if there is no error; after a refusal the button stays disabled until
  // the parent clears `error`.
  const canConfirm = Boolean(name) && !message && !isBusy;
  const body = (
    <View>
      <View style={styles.form}>
        <PvText role="heading" title={t('GTB_EDIT_NAME')} style={[gStyles.text.bold16, gStyles.text.center]} />
        <PvTextInput
          aria-label={t('GTB_EDIT_NAME')}
          placeholder={t('GTB_EDIT_NAME_PLACEHOLDER')}
          value={name ?? ''}
          onChangeText={onChange}
          hasError={Boolean(message)}
          errorMessage={message}
        />
      </View>
      <View style={styles.actions}>
        <PvTouchable onPress={onClose} style={styles.action}>
          <PvText title={t('CANCEL')} style={[gStyles.text.regular14, gStyles.text.center]} />
        </PvTouchable>
        <PvTouchable
          disabled={!canConfirm}
          aria-busy={isBusy}
          onPress={() => attempt(() => onConfirm(name ?? ''))}
          style={[styles.action, gStyles.border.left]}
        >
          <PvText
            title={t('CONFIRM')}
            style={[gStyles.text.bold14, gStyles.text.center, !canConfirm && { color: color.text.lightGray }]}
          />
        </PvTouchable>
      </View>
    </View>
  );
  return <PvAlert visible={visible} modalInfo={{ onLeave: onClose }} renderBodyWithoutFlex renderBody={() => body} />;
};

const styles = StyleSheet.create({
  form: { gap: wx(16), padding: wx(16) },
  actions: { ...gStyles.border.top, flexDirection: 'row' },
  action: { flex: 1, minHeight: 44, justifyContent: 'center', paddingVertical: wx(16) },
});
