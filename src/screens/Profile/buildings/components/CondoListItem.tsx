import { View } from 'react-native';
import { PvArrowContainer } from '~/components/PvArrowContainer';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { CondoRowInfo } from '../condoRules';

interface CondoListItemProps {
  condo: CondoRowInfo;
  isOccupant: boolean;
  onPress: () => void;
}

export const CondoListItem = ({ condo, isOccupant, onPress }: CondoListItemProps) => (
  <PvArrowContainer paddingVertical={12} paddingHorizontal={16} onPress={onPress}>
    <PvImage name="building" size={wx(28)} style={gStyles.mr16} />
    <View style={gStyles.utils.flexShrink1}>
      <PvText title={condo.condoName} style={gStyles.text.bold14} />
      <PvText title={condo.condoAddress} style={gStyles.text.regular14} />
      {isOccupant && <PvText title={`${t('ADDED_ON')} ${condo.joined}`} style={gStyles.text.gray14} />}
      <PvText title={`${t('ROLE')} ${condo.role}`} style={gStyles.text.gray14} />
    </View>
  </PvArrowContainer>
);
