import { useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { Alerts } from '~/components/alerts';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { PvTag } from '~/components/PvTag';
import { PvText } from '~/components/PvText';
import { useCondoColors, useUser } from '~/core/buildings';
import { useAttempt } from '~/core/hooks';
import type { ScreenProps } from '~/navigation/types';
import { KeyboardScrollView } from '~/platform/keyboard';
import { getErrorText } from '~/server/errorText';
import { isMeteorError } from '~/server/meteor';
import type { UserDocument } from '~/server/meteor/documents';
import { useDoneButton } from '~/shell/useDoneButton';
import { color, gStyles, noFocusRing, wx } from '~/theme';
import { t } from '~/translations';
import { closeForm } from './closeForm';
import { editingService } from './editingService';
import { addInterests, joinInterests, readInterests, takeInterests } from './interestRules';

interface EditInterestsProps extends Pick<ScreenProps, 'componentId' | 'setButtons'> {
  /** Whose interests they are; without it, the logged user's. */
  user?: Pick<UserDocument, '_id' | 'profile'>;
}

const alertDelay = 300;

/** Our own texts for a server's refusal, and what it says itself in the answer. */
const readFailure = (error: unknown) =>
  !isMeteorError(error) && error instanceof Error && error.message ? error.message : getErrorText(error);

/** Changes the list of what somebody is interested in. */
const EditInterests = ({ user, componentId, setButtons }: EditInterestsProps) => {
  const loggedUser = useUser();
  const { _id: userId = '', profile } = user ?? loggedUser;
  const [interests, setInterests] = useState(() => readInterests(profile?.interests));
  const [typed, setTyped] = useState('');
  const [canSave, setCanSave] = useState(interests.length > 0);
  const { isBusy, attempt } = useAttempt();
  const [hasFocus, setFocus] = useState(false);
  const { primary } = useCondoColors();

  const change = (changed: string[], rest: string) => {
    if (changed.length !== interests.length) setCanSave(true);
    setInterests(changed);
    setTyped(rest);
  };
  const type = (text: string) => {
    const { interests: changed, rest } = takeInterests(interests, text);
    change(changed, rest);
  };
  const save = () =>
    attempt(
      async () => {
        const all = addInterests(interests, [typed]); // a word counts without its comma too
        await editingService.updateInterests(joinInterests(all), userId);
        await closeForm(componentId);
      },
      (error) => Alerts.alert(alertDelay, t('FAILED_CHANGES'), readFailure(error)),
    );
  useDoneButton(setButtons, save, { value: t('SAVE'), disabled: isBusy || !(canSave || typed.trim()) });

  return (
    <PvPageContent border>
      <KeyboardScrollView contentContainerStyle={styles.page}>
        <PvText title={t('EDIT_INTERESTS')} style={gStyles.text.regular14} />
        <View style={[styles.frame, hasFocus && { borderColor: primary }]}>
          {interests.map((interest) => (
            <PvTag
              key={interest}
              label={interest}
              onRemove={() =>
                change(
                  interests.filter((other) => other !== interest),
                  typed,
                )
              }
            />
          ))}
          <TextInput
            autoFocus
            aria-label={t('EDIT_INTERESTS')}
            value={typed}
            onChangeText={type}
            onSubmitEditing={() => type(`${typed},`)}
            onFocus={() => setFocus(true)}
            onBlur={() => setFocus(false)}
            returnKeyType="next"
            submitBehavior="submit"
            style={styles.input}
          />
        </View>
        <PvText title={t('SEPARATE_COMA')} style={gStyles.text.gray12} />
      </KeyboardScrollView>
      <PvSpinner visible={isBusy} />
    </PvPageContent>
  );
};
export default EditInterests;

const styles = StyleSheet.create({
  page: { gap: wx(8), padding: wx(16) },
  frame: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    minHeight: 44,
    padding: wx(8),
    borderWidth: 1,
    borderRadius: wx(20),
    borderColor: color.cardBorder,
  },
  input: { ...gStyles.text.regular14, ...noFocusRing, flexGrow: 1, minWidth: wx(96), minHeight: 28 },
});
