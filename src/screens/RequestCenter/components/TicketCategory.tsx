import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import type { Condo } from '~/core/buildings';
import type { RequestCenterCategoryFragment } from '~/graphql';
import { gStyles, wx } from '~/theme';
import { getCategoryIconName } from '../ticketRules';
import { translateLabel } from '../ticketTexts';

interface TicketCategoryProps {
  category?: Pick<RequestCenterCategoryFragment, 'family' | 'labels'> | null;
  /** The building's. */
  info: Condo['info'];
  iconSize: number;
}

/** What a ticket is about, on one line. */
export const TicketCategory = ({ category, info, iconSize }: TicketCategoryProps) => (
  <View style={styles.category}>
    <PvImage name={getCategoryIconName(category?.family)} size={wx(iconSize)} />
    <PvText
      title={translateLabel(category?.labels, info)}
      numberOfLines={1}
      style={[gStyles.text.regular14, gStyles.utils.flexShrink1]}
    />
  </View>
);

const styles = StyleSheet.create({ category: { flexDirection: 'row', alignItems: 'center', gap: wx(4) } });
