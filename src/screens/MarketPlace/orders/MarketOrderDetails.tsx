import { Loaded } from '~/components/Loaded';
import { Pv404NotFound } from '~/components/Pv404NotFound';
import type { ScreenProps } from '~/navigation/types';
import type { StoredFeedback } from '~/server/feedbackService';
import { channel, useOneFromCollection, usePublication } from '~/server/meteor';
import { OwnOrder } from './OwnOrder';

export interface MarketOrderDetailsProps extends Pick<ScreenProps, 'push' | 'setButtons'> {
  orderId: string;
  /** The user's earlier rating. */
  feedback?: StoredFeedback | null;
  /** Receives a new one. */
  onRate?: (rating: StoredFeedback) => void;
  /** Called when the order was paid again, and the receipt has closed. */
  goToUpcoming?: () => void;
}

/** Somebody's own order, as it stands now. */
const MarketOrderDetails = ({ orderId, ...props }: MarketOrderDetailsProps) => {
  const publication = usePublication(channel.marketPlaceReservationDetails, orderId);
  const order = useOneFromCollection('marketReservations', orderId);
  return (
    <Loaded from={{ ...publication, data: order }} empty={<Pv404NotFound setButtons={props.setButtons} />}>
      {(known) => <OwnOrder {...props} order={known} />}
    </Loaded>
  );
};
export default MarketOrderDetails;
