import { StyleSheet, View } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvPageContent } from '~/components/PvPageContent';
import { showModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { VmVisitorListTab } from '../components/VmVisitorListTab';

/** Begins a new visit: for somebody whom the building knows, or for somebody new. */
const VisitorListModal = ({ push }: Pick<ScreenProps, 'push'>) => (
  <PvPageContent style={gStyles.utils.mainBackground}>
    <VmVisitorListTab
      onVisitorPress={(visitor) => void push({ screen: 'visitorManagement.visitForm', passProps: { visitor } })}
    />
    <View style={styles.bar}>
      <PvButton
        title={t('VM__CREATE_NEW_VISITOR')}
        onPress={() => void showModal({ screen: 'visitorManagement.visitorForm' })}
      />
    </View>
  </PvPageContent>
);
export default VisitorListModal;

const styles = StyleSheet.create({ bar: { ...gStyles.border.top, padding: wx(16) } });
