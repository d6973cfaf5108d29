import { StyleSheet, View } from 'react-native';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { PvText } from '~/components/PvText';
import type { ParkingVehicleFragment } from '~/graphql';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { FUEL_OPTIONS } from '../vehicles';
import { Card } from './Card';
import { DovraTag } from './DovraTag';

interface VehicleItemProps {
  vehicle: ParkingVehicleFragment;
  onMorePress: (vehicle: ParkingVehicleFragment) => void;
}

export const VehicleItem = ({ vehicle, onMorePress }: VehicleItemProps) => {
  const fuel = FUEL_OPTIONS.find(({ value }) => value === vehicle.fuelSource);
  return (
    <Card style={styles.row}>
      <View style={styles.texts}>
        <PvText title={vehicle.plate ?? ''} numberOfLines={1} style={gStyles.text.bold16} />
        {fuel && <PvText title={fuel.label} numberOfLines={1} style={gStyles.text.gray14} />}
        {vehicle.default && <DovraTag label={t('DEFAULT')} backgroundColor="#CCDEFD" />}
      </View>
      <PvImageTouchable
        name="more"
        aria-label={`${t('MORE_OPTIONS')}, ${vehicle.plate}`}
        onPress={() => onMorePress(vehicle)}
      />
    </Card>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1, gap: wx(4) },
});
