import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { PvCondoInput } from '~/components/PvCondoInput';
import { PvErrorBox } from '~/components/PvErrorBox';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { dismissModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { KeyboardScrollView } from '~/platform/keyboard';
import { useDoneButton } from '~/shell/useDoneButton';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { KeyFields } from './components/KeyFields';
import { SendingOverlay } from './components/SendingOverlay';
import { type KeyFormProps, useKeyForm } from './useKeyForm';

type CreateKeyProps = KeyFormProps & Pick<ScreenProps, 'componentId' | 'setButtons' | 'setCloseFn'>;

/** Gives somebody a mobile key, or changes it. */
const CreateKey = ({ componentId, setButtons, setCloseFn, ...props }: CreateKeyProps) => {
  const { editing, availableCondos } = props;
  const { condoId, present, error, isBusy, isComplete, ...form } = useKeyForm(props);
  useDoneButton(setButtons, form.save, {
    value: t(editing ? 'EDIT' : 'CREATE'),
    disabled: !isComplete || isBusy,
    testID: 'save-key-button',
  });
  // Whoever left while the key is sent wouldn't read a refusal.
  useEffect(() => setCloseFn(() => void (isBusy || dismissModal(componentId))), [setCloseFn, componentId, isBusy]);
  return (
    <PvPageContent border style={gStyles.utils.mainBackground}>
      <PvErrorBox text={error && `${t('ERROR_OCCURED')} [${error}]`} />
      <KeyboardScrollView contentContainerStyle={styles.fields}>
        <View style={styles.condo}>
          <PvCondoInput
            required
            dontUpdateState
            module="assaAbloy"
            right={['see', 'createKey']}
            condoIds={availableCondos}
            disabled={editing || availableCondos?.length === 1}
            selectedCondo={condoId}
            onChange={(condo) => form.changeCondo(condo?._id)}
          />
        </View>
        <Loaded from={present} loading={<PvSpinner visible isRelative />}>
          {({ doors }) => (
            <KeyFields
              key={condoId}
              doors={doors}
              draft={form.draft}
              timezone={form.timezone}
              onChange={form.change}
              onStartChange={form.changeStart}
            />
          )}
        </Loaded>
      </KeyboardScrollView>
      <SendingOverlay visible={isBusy} text={t(editing ? 'EDITING_KEYS' : 'CREATING_KEYS')} />
    </PvPageContent>
  );
};
export default CreateKey;

const styles = StyleSheet.create({
  fields: { paddingVertical: wx(8), gap: wx(8) },
  condo: { ...gStyles.border.bottom, marginLeft: wx(16), paddingRight: wx(16) },
});
