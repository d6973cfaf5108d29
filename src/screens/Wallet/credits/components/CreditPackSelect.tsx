import { View } from 'react-native';
import { PvText } from '~/components/PvText';
import { gStyles } from '~/theme';
import type { PackOption } from '../creditPurchase';

/** A pack in the list from which packs are chosen. */
export const CreditPackSelect = ({ item: { label, subText, additionnalInfo } }: { item: PackOption }) => (
  <View style={[gStyles.pv8, gStyles.utils.flex1]}>
    <PvText title={label} numberOfLines={1} style={gStyles.text.bold14} />
    {subText ? <PvText title={subText} numberOfLines={2} style={gStyles.text.regular14} /> : null}
    {additionnalInfo ? <PvText title={additionnalInfo} numberOfLines={2} style={gStyles.text.gray14} /> : null}
  </View>
);
