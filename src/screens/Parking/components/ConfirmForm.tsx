import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { KeyboardScrollView } from '~/platform/keyboard';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';

interface ConfirmFormProps {
  children: ReactNode;
  /** Something is still missing. */
  disabled: boolean;
  isBusy: boolean;
  onConfirm: () => void;
}

/** The fields of one of the parking's forms, with its button at the end of the page. */
export const ConfirmForm = ({ children, disabled, isBusy, onConfirm }: ConfirmFormProps) => (
  <KeyboardScrollView contentContainerStyle={styles.page}>
    {children}
    <View style={gStyles.utils.flexGrow1} />
    <PvButton
      title={t('CONFIRM')}
      disabled={disabled}
      useDisabledStyle
      isLoading={isBusy}
      onPress={onConfirm}
      style={gStyles.mh16}
    />
  </KeyboardScrollView>
);

const styles = StyleSheet.create({ page: { flexGrow: 1, gap: wx(16), paddingVertical: wx(16) } });
