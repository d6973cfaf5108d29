import { StyleSheet } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvPageContent } from '~/components/PvPageContent';
import { PvText } from '~/components/PvText';
import { useUser } from '~/core/buildings';
import { dismissAllModals } from '~/navigation/operations';
import { deviceStorage } from '~/platform/storage';
import { Dovralink } from '~/server/signIn';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';

const logOut = async () => {
  await Dovralink.logout();
  await deviceStorage.clear();
  await dismissAllModals();
};

export default function ProfileScreen() {
  const { profile, emails } = useUser();
  return (
    <PvPageContent border style={styles.page}>
      <PvText title={`${profile?.firstname ?? ''} ${profile?.lastname ?? ''}`} style={gStyles.text.bold24} />
      <PvText title={emails?.[0]?.address} style={styles.email} />
      <PvButton borderFlat title={t('LOGOUT')} onPress={() => void logOut()} />
    </PvPageContent>
  );
}

const styles = StyleSheet.create({
  page: { padding: wx(24) },
  email: { ...gStyles.text.gray16, marginTop: wx(8), marginBottom: wx(24) },
});
