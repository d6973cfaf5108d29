import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useField } from '~/components/Form/FormContext';
import { PvButton } from '~/components/PvButton';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { PvManagerInput } from '~/components/PvManagerInput';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { addOption, type PollOption, renameOption } from '../forumRules';

const getPlaceholder = (place: number) => t(['YES', 'NO'][place] ?? 'OTHER');

/** What people can vote for: two options at least. */
export const PollOptions = () => {
  const { value, onChange } = useField({ name: 'options' });
  const options: PollOption[] = value;
  const [canFocus, setCanFocus] = useState(false);
  const add = () => {
    setCanFocus(true);
    onChange(addOption(options));
  };
  return (
    <View>
      {options.map(({ key, name, isDuplicate }, place) => {
        const label = `${t('POLLS_OP')} ${place + 1}`;
        return (
          <View key={key} style={styles.option}>
            <PvManagerInput
              required
              multiline
              rows={1}
              submitBehavior="blurAndSubmit"
              label={label}
              value={name}
              error={isDuplicate ? t('POLL_OPTION_EXISTS') : undefined}
              autoFocus={canFocus}
              placeholder={getPlaceholder(place)}
              onChangeText={(text) => onChange(renameOption(options, key, text))}
              containerStyle={gStyles.utils.flex1}
            />
            {options.length > 2 && (
              <PvImageTouchable
                name="trash"
                aria-label={`${t('DELETE')}, ${label}`}
                onPress={() => onChange(options.filter((option) => option.key !== key))}
              />
            )}
          </View>
        );
      })}
      <PvButton borderFlat title={t('POLLS_ANOTHER_OP')} onPress={add} />
    </View>
  );
};

const styles = StyleSheet.create({ option: { flexDirection: 'row', alignItems: 'center', gap: wx(16) } });
