/*
 * Shows the message for an empty list, with tips and a button, above the not-found message, each
 * in a frame of fixed height so both fit one page.
 */
import { View } from 'react-native';
import { Pv404NotFound } from '~/components/Pv404NotFound';
import { PvEmptyData } from '~/components/PvEmptyData';

export const Empty = () => (
  <>
    <View style={{ height: 640 }}>
      <PvEmptyData
        title="No bookings yet"
        subtitle="Rooms that you book stand here, the next one first."
        tips={['Try a shorter word', 'Look in another building']}
        buttonText="Book a room"
        onPress={() => {}}
      />
    </View>
    <View style={{ height: 400 }}>
      <Pv404NotFound />
    </View>
  </>
);
