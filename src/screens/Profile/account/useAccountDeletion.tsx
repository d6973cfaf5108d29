import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { showScreenAlert } from '~/components/alerts';
import { Overlay } from '~/components/Overlay';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { usePvToast } from '~/components/PvToast';
import { useUser } from '~/core/buildings';
import { Dovralink } from '~/server/signIn';
import { UsersService } from '~/server/usersService';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { canDeleteAccount } from './accountRules';

const DeletionOverlay = ({ visible }: { visible: boolean }) => (
  <Overlay aria-label={t('DELETE_ACCOUNT_DELETING')} visible={visible}>
    <View style={styles.overlay}>
      <PvSpinner visible isRelative containerStyle={styles.spinner} />
      <PvText title={t('DELETE_ACCOUNT_DELETING')} style={[gStyles.text.bold16, gStyles.text.center]} />
    </View>
  </Overlay>
);

/** Deletes the user's account after a question with a tick. `overlay` belongs into the screen. */
export const useAccountDeletion = () => {
  const user = useUser();
  const toast = usePvToast();
  const [isDeleting, setDeleting] = useState(false);

  const remove = async () => {
    setDeleting(true);
    await UsersService.deleteMyAccount(toast);
    setDeleting(false);
  };
  const askToDelete = () =>
    showScreenAlert({
      defaultProps: {
        title: t('DELETE_ACCOUNT_TITLE'),
        subtitle: t('DELETE_ACCOUNT_TEXT'),
        subTitleStyle: styles.question,
        radioButton: { title: t('DELETE_ACCOUNT_RADIO'), disableButtons: true },
        buttons: [
          { title: t('DELETE_ACCOUNT_BUTTON'), color: color.status.red, onPress: () => void remove() },
          { title: t('CANCEL'), isCancel: true },
        ],
        noCloseButton: true,
      },
    });
  return {
    canDelete: canDeleteAccount(user, Dovralink),
    askToDelete,
    overlay: <DeletionOverlay visible={isDeleting} />,
  };
};

const styles = StyleSheet.create({
  overlay: { ...gStyles.utils.flexCenter, flex: 1, gap: wx(16), backgroundColor: color.background.white },
  spinner: { flex: 0 },
  question: { textAlign: 'left', color: color.text.secondary },
});
