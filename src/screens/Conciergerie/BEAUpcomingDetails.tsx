import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { IconLine } from '~/components/IconLine';
import { PaymentLines } from '~/components/PaymentLines';
import { Pv404NotFound } from '~/components/Pv404NotFound';
import { PvPageContent } from '~/components/PvPageContent';
import { PvText } from '~/components/PvText';
import { PvSatisfactionButton } from '~/components/Satisfaction';
import { useCondo } from '~/core/buildings';
import { readDate } from '~/core/dates';
import { withLabel } from '~/core/texts';
import type { ScreenProps } from '~/navigation/types';
import { loadOrderDetails } from '~/server/conciergeOrderService';
import type { StoredFeedback } from '~/server/feedbackService';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { ConciergeLoaded } from './components/ConciergeLoaded';
import { RatingStar } from './components/RatingStar';
import { describePayment, formatAmount, getAppointmentText } from './conciergeRules';
import { useConciergeLoad } from './useConciergeLoad';

interface BEAUpcomingDetailsProps extends Pick<ScreenProps, 'setButtons'> {
  /** The order's id. */
  reservationId: string;
  /** The user's rating. */
  feedback: StoredFeedback | null;
  /** Gets a new rating. */
  onRate?: (feedback: StoredFeedback) => void;
}

/** An order: what it costs, how it is paid, and how it was. */
const BEAUpcomingDetails = ({ reservationId, feedback, onRate, setButtons }: BEAUpcomingDetailsProps) => {
  const condoId = useCondo().id ?? '';
  const [latestFeedback, setLatestFeedback] = useState(feedback);
  const details = useConciergeLoad(async () => {
    const { Result, Order, OrderLines } = await loadOrderDetails(condoId, reservationId);
    const line = OrderLines?.[0];
    return Result?.Success && Order && line ? { order: Order, line } : null;
  }, [condoId, reservationId]);

  const rate = (given: StoredFeedback) => {
    setLatestFeedback(given);
    onRate?.(given);
  };
  return (
    <ConciergeLoaded from={details} empty={<Pv404NotFound setButtons={setButtons} />}>
      {({ order, line }) => {
        const appointment = getAppointmentText(order);
        return (
          <PvPageContent border iphoneXMargin>
            <ScrollView>
              <View style={styles.summary}>
                <View style={styles.facts}>
                  <PvText role="heading" title={line.ProductName} style={gStyles.text.regular18} />
                  <PvText title={formatAmount(line.TotalAmount)} style={gStyles.text.bold16} />
                  <IconLine icon="calendar" text={new Date(order.DateCreated).toUTCString()} />
                  {appointment ? <IconLine icon="clock" text={appointment} /> : null}
                  <IconLine icon="quantity" text={withLabel(t('QUANTITY'), line.Quantity)} />
                </View>
                <RatingStar isRated={latestFeedback !== null} size={wx(24)} />
              </View>
              <PaymentLines lines={describePayment(line)} />
              <PvSatisfactionButton
                type="button"
                data={{
                  name: line.ProductName,
                  provided: readDate(order.DateLastEvent).valueOf(),
                  requested: readDate(order.DateCreated).valueOf(),
                  moduleName: 'BEA',
                  containerId: line.OrderId,
                  feedback: latestFeedback,
                }}
                onChange={rate}
              />
            </ScrollView>
          </PvPageContent>
        );
      }}
    </ConciergeLoaded>
  );
};
export default BEAUpcomingDetails;

const styles = StyleSheet.create({
  summary: { flexDirection: 'row', gap: wx(16), padding: wx(16) },
  facts: { flex: 1, gap: wx(8) },
});
