import { ScrollView, View } from 'react-native';
import { ExtraServiceCard } from '~/components/ExtraServiceCard';
import { PvHeader } from '~/components/PvHeader';
import { PvPageContent } from '~/components/PvPageContent';
import { gStyles } from '~/theme';
import type { ServiceSection } from './bookingDetailsTexts';

interface ExtraServicesBookedModalProps {
  selectedServices: ServiceSection[];
  /** The booking's. */
  currency?: string | null;
}

/** What was ordered with a booking. */
const ExtraServicesBookedModal = ({ selectedServices, currency }: ExtraServicesBookedModalProps) => (
  <PvPageContent border iphoneXMargin style={gStyles.utils.mainBackgroundFlex}>
    <ScrollView>
      {selectedServices.map(({ key, title, data }) => (
        <View key={key}>
          <PvHeader title={title} />
          {data.map((service) => (
            <ExtraServiceCard
              key={service._id}
              service={service}
              quantity={service.amount}
              note={service.note}
              currency={currency}
            />
          ))}
        </View>
      ))}
    </ScrollView>
  </PvPageContent>
);
export default ExtraServicesBookedModal;
