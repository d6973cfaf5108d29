/*
 * Keeps the typed text to itself and hands it over only when the user submits it, by the keyboard
 * or by the tick. The owner does the look-up and passes back whether it is busy and what went
 * wrong. While it is busy, a spinner takes the place of the tick.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { PvSpinner } from '~/components/PvSpinner';
import { PvTextInput } from '~/components/PvTextInput';
import { color, wx } from '~/theme';
import { t } from '~/translations';
import { longestCode } from '../qrRules';

interface CodeFieldProps {
  error?: string;
  isBusy: boolean;
  onSubmit: (text: string) => void;
  /**
   * Called on each change without the text, so that the owner can take back an error that no
   * longer fits.
   */
  onChange: () => void;
}

/** Takes the short text that stands under a code. */
export const CodeField = ({ error, isBusy, onSubmit, onChange }: CodeFieldProps) => {
  const [text, setText] = useState('');
  // " AB12 " is submitted as "AB12". The field's limit on the length counts the spaces as well,
  // since it applies before they are cut off.
  const code = text.trim();
  const submit = () => {
    // The tick is disabled for an empty text, but the keyboard's own key still gets here.
    if (code) onSubmit(code);
  };
  return (
    <View style={styles.box}>
      <PvTextInput
        autoFocus
        autoCapitalize="characters"
        aria-label={t('RESERVATION__BOOKING_ID')}
        placeholder={t('RESERVATION__BOOKING_ID')}
        maxLength={longestCode}
        value={text}
        onChangeText={(next) => {
          setText(next);
          onChange();
        }}
        onSubmitEditing={submit}
        hasError={Boolean(error)}
        errorMessage={error}
        containerStyle={styles.field}
      />
      {isBusy ? (
        <View style={[styles.tick, styles.spinner]}>
          <PvSpinner visible size="small" />
        </View>
      ) : (
        <PvImageTouchable
          name="tickGreen"
          size={wx(32)}
          aria-label={t('VALIDATE')}
          disabled={!code}
          onPress={submit}
          containerStyle={styles.tick}
        />
      )}
    </View>
  );
};

/**
 * The spinner has the size and top margin of the tick, so the field keeps its width when one
 * replaces the other.
 */
const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: wx(16),
    padding: wx(16),
    borderRadius: wx(16),
    backgroundColor: color.background.white,
  },
  field: { flex: 1 },
  tick: { marginTop: wx(6) },
  spinner: { width: wx(32), height: wx(32) },
});
