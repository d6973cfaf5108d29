import { StyleSheet, View } from 'react-native';
import { KeyboardFrame } from '~/components/KeyboardFrame';
import { Overlay } from '~/components/Overlay';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';

interface ConfirmOccupantPopupProps {
  isOpen: boolean;
  isBusy: boolean;
  userName: string;
  roleName: string;
  condoName: string;
  onChangeRole: () => void;
  onConfirm: () => void;
  onClose: () => void;
}

/** Asks whether somebody may come in, and with which role. */
export const ConfirmOccupantPopup = ({ isOpen, isBusy, onClose, ...props }: ConfirmOccupantPopupProps) => {
  const { userName, roleName, condoName, onChangeRole, onConfirm } = props;
  const changeRole = () => {
    onClose();
    onChangeRole();
  };
  const actions = [
    { title: t('CHANGE_ROLE'), onPress: changeRole },
    { title: t('CONFIRM'), onPress: onConfirm, isMain: true },
    { title: t('CANCEL'), onPress: onClose, tone: color.status.red },
  ];
  return (
    <Overlay visible={isOpen} onRequestClose={onClose}>
      <KeyboardFrame>
        <View style={styles.card}>
          <View style={styles.question}>
            <PvText role="heading" title={t('CONFIRM_ROLE')} style={[gStyles.text.bold18, gStyles.text.center]} />
            <PvText
              title={t('OCCUPANTS_ACCEPT_TITLE', { name: `'${userName}'`, role: roleName, condo: condoName })}
              style={[gStyles.text.regular14, gStyles.text.center]}
            />
          </View>
          {actions.map(({ title, onPress, isMain, tone }) => (
            <PvTouchable key={title} disabled={isBusy} onPress={onPress} style={styles.action}>
              <PvText
                title={title}
                style={[isMain ? gStyles.text.bold14 : gStyles.text.regular14, tone && { color: tone }]}
              />
            </PvTouchable>
          ))}
          <PvSpinner visible={isBusy} />
        </View>
      </KeyboardFrame>
    </Overlay>
  );
};

const styles = StyleSheet.create({
  card: { overflow: 'hidden', borderRadius: wx(8), backgroundColor: color.mainBackground },
  question: { gap: wx(16), padding: wx(16) },
  action: {
    ...gStyles.border.top,
    minHeight: wx(52),
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: wx(16),
  },
});
