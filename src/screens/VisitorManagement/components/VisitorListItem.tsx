import { StyleSheet, View } from 'react-native';
import { IconLine } from '~/components/IconLine';
import { PvArrowContainer } from '~/components/PvArrowContainer';
import { PvText } from '~/components/PvText';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import type { VmVisitorFragment } from '~/graphql';
import { color, gStyles, wx } from '~/theme';
import { getVisitorFullName } from '../visitorManagementHelpers';

interface VisitorListItemProps {
  visitor: VmVisitorFragment;
  onPress: (visitor: VmVisitorFragment) => void;
}

export const VisitorListItem = ({ visitor, onPress }: VisitorListItemProps) => {
  const name = getVisitorFullName(visitor);
  const email = visitor.fields?.find(({ fieldId }) => fieldId === 'email')?.value ?? '';
  return (
    <PvArrowContainer paddingHorizontal={16} onPress={() => onPress(visitor)} style={styles.row}>
      <PvUserAvatar forUser={name} small disableContactBtn />
      <View style={styles.lines}>
        <PvText title={name} numberOfLines={1} style={gStyles.text.bold14} />
        <IconLine icon="mail" text={email} />
      </View>
    </PvArrowContainer>
  );
};

const styles = StyleSheet.create({
  row: { backgroundColor: color.background.white },
  lines: { flex: 1, gap: wx(4), marginLeft: wx(12) },
});
