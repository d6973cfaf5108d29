import { StyleSheet, View } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { Dovralink } from '~/server/signIn';
import { color, wx } from '~/theme';
import { t } from '~/translations';
import { PvRestrictedAccess } from './PvRestrictedAccess';

/** For a user without any building. The login goes on by itself as soon as there is one. */
export const NoBuilding = () => (
  <View style={styles.page}>
    <PvRestrictedAccess />
    <PvButton borderFlat title={t('LOGOUT')} onPress={() => void Dovralink.logout()} style={styles.button} />
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.mainBackground },
  button: { marginHorizontal: wx(16), marginBottom: wx(48) },
});
