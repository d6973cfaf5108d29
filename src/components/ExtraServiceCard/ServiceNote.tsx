import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { mousePressTime } from '~/core/values';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { PvText } from '../PvText';
import { PvTextInput } from '../PvTextInput';
import { PvTouchable } from '../PvTouchable';

interface ServiceNoteProps {
  /** Whose note it is. */
  serviceName: string;
  note?: string;
  onChange: (note?: string) => void;
}

/** A wish for the provider: one line, until it is pressed. */
export const ServiceNote = ({ serviceName, note, onChange }: ServiceNoteProps) => {
  const [isEdited, setIsEdited] = useState(false);
  const label = t('RESERVATION__EXTRA_SERV_NOTE_OPT');
  const heading = <PvText title={label} style={gStyles.text.bold14} />;
  if (isEdited) {
    return (
      <View style={styles.field}>
        {heading}
        <PvTextInput
          autoFocus
          multiline
          aria-label={`${label}, ${serviceName}`}
          placeholder={t('RESERVATION__EXTRA_SERV_NOTE_PH')}
          value={note ?? ''}
          maxLength={300}
          onChangeText={(text) => onChange(text || undefined)}
          onBlur={() => setTimeout(() => setIsEdited(false), mousePressTime)}
          textStyle={styles.input}
        />
      </View>
    );
  }
  return (
    <PvTouchable onPress={() => setIsEdited(true)} style={styles.line}>
      {heading}
      <PvText
        title={note || t('RESERVATION__EXTRA_SERV_NOTE_PH')}
        numberOfLines={1}
        style={[note ? gStyles.text.regular14 : gStyles.text.gray14, styles.note]}
      />
    </PvTouchable>
  );
};

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: wx(8),
    minHeight: 44,
    marginBottom: wx(-8),
  },
  note: { flexShrink: 1, maxWidth: wx(200), textAlign: 'right' },
  field: { gap: wx(8), paddingTop: wx(12) },
  input: { height: wx(60) },
});
