import { PvPageContent } from '~/components/PvPageContent';
import { RowList } from '~/components/RowList';
import { gStyles } from '~/theme';
import type { MarketOrder } from '../order';
import { Occurrence } from './components/Occurrence';

/** All days of a subscription. */
const MarketOrderRecurringList = ({ reservations }: { reservations: readonly MarketOrder[] }) => (
  <PvPageContent border iphoneXMargin style={gStyles.utils.mainBackgroundFlex}>
    <RowList
      data={reservations}
      keyExtractor={({ _id }) => _id}
      renderItem={({ item }) => <Occurrence isExact order={item} />}
    />
  </PvPageContent>
);
export default MarketOrderRecurringList;
