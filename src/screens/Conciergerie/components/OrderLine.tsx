import { StyleSheet, View } from 'react-native';
import { PvArrowContainer } from '~/components/PvArrowContainer';
import { PvHeader } from '~/components/PvHeader';
import { PvText } from '~/components/PvText';
import { gStyles, wx } from '~/theme';
import { formatAmount, getAppointmentText, type OrderRow } from '../conciergeRules';
import { RatingStar } from './RatingStar';

interface OrderLineProps {
  row: OrderRow;
  onPress: () => void;
}

/** An order, under its day if it is the first one there. */
export const OrderLine = ({ row: { order, feedback, heading }, onPress }: OrderLineProps) => {
  const appointment = getAppointmentText(order);
  return (
    <View>
      {heading && <PvHeader title={heading} textStyle={styles.heading} />}
      <PvArrowContainer paddingVertical={12} paddingHorizontal={16} onPress={onPress}>
        <View style={styles.texts}>
          {appointment ? <PvText title={appointment} style={gStyles.text.regular16} /> : null}
          <View style={styles.name}>
            <PvText
              title={order.ServiceName}
              style={[appointment ? gStyles.text.gray14 : gStyles.text.regular16, gStyles.utils.flexShrink1]}
            />
            <RatingStar isRated={feedback !== null} size={wx(16)} />
          </View>
          <PvText title={formatAmount(order.Amount, ' €')} style={gStyles.text.regular14} />
        </View>
      </PvArrowContainer>
    </View>
  );
};

const styles = StyleSheet.create({
  heading: { textTransform: 'uppercase' },
  texts: { flex: 1, gap: wx(4) },
  name: { flexDirection: 'row', alignItems: 'center', gap: wx(8) },
});
