import { StyleSheet, View } from 'react-native';
import { ListItemLayout } from '~/components/designSystem/ListItemLayout';
import { PlayButton } from '~/components/designSystem/PlayButton';
import { useCodePushStatus } from '~/core/updates';
import { confirmUpdate } from '~/shell/confirmUpdate';
import { gStyles } from '~/theme';
import { radius, themeColor } from '~/theme/design';
import { t } from '~/translations';

/** Stays in the menu as long as an update waits to be installed. */
export const MenuCodePushUp = () => {
  const { update, mandatory } = useCodePushStatus();
  if (!update || mandatory) return null;
  return (
    <View style={gStyles.utils.borderShadow}>
      <ListItemLayout
        appearance="plain"
        iconStart={{ name: 'download', color: 'interactive', opacity: 1 }}
        label={t('CP_NEW_UPDATE')}
        append={<PlayButton appearance="primary" label={t('CP_INSTALL_NOW')} onPress={confirmUpdate} />}
        containerStyle={styles.row}
      />
    </View>
  );
};

const styles = StyleSheet.create({ row: { borderRadius: radius('m'), backgroundColor: themeColor('accent-5') } });
