import { StyleSheet, View } from 'react-native';
import { PvArrowContainer } from '~/components/PvArrowContainer';
import { PvText } from '~/components/PvText';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { OrderSummary } from '../circlesService';
import { getAmountText, getDayText } from '../circlesTexts';
import { StatusTag } from './StatusTag';

interface OrderCardProps {
  order: OrderSummary;
  currency: string;
  onPress: () => void;
}

export const OrderCard = ({ order, currency, onPress }: OrderCardProps) => (
  <PvArrowContainer paddingVertical={12} paddingHorizontal={16} onPress={onPress}>
    <View style={styles.texts}>
      <PvText title={`${t('CIRCLES__ORDERS_NUMBER')}${order.externalId ?? ''}`} style={gStyles.text.bold14} />
      <PvText title={getDayText(t('DATE'), order.createdAt)} style={gStyles.text.gray14} />
      <PvText title={getAmountText(order.total, currency)} style={gStyles.text.regular14} />
    </View>
    <StatusTag status={order.status} />
  </PvArrowContainer>
);

const styles = StyleSheet.create({ texts: { flex: 1, gap: wx(4) } });
