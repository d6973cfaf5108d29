/*
 * Shows the readers of the `scan` record in a grid, where a tap opens the door. Being mounted is
 * what makes the scan wanted, and the kit's reports then fill the list. Without Bluetooth a notice
 * takes the place of the grid, but the warning above it stays.
 */
import { View } from 'react-native';
import { DovraFlatlist } from '~/components/DovraFlatlist';
import { PvPageContent } from '~/components/PvPageContent';
import { PvWarning } from '~/components/PvWarning';
import { openSystemSettings } from '~/platform/systemSettings';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { useBluetooth } from '../../AccessControl';
import { useLenelRecord, useReaderScan } from '../lenelKit';
import { useDoorOpening } from '../useDoorOpening';
import { NoBluetooth } from './NoBluetooth';
import { ReaderCard } from './ReaderCard';

/** The readers around the phone, of which each opens its door. */
export const ReaderList = () => {
  // Marks the list as open; the scan itself runs only if the kit is started and no screen covers
  // the list.
  useReaderScan();
  const { isPoweredOn } = useBluetooth().state;
  // `isScanning` is undefined before the first report. It is compared with false below, so that
  // not knowing counts as loading rather than as an empty result.
  const { isScanning, devices_found: readers = [] } = useLenelRecord('scan');
  const openDoor = useDoorOpening();
  const linkText = t('LENEL__SCAN_WARNING_LINK_TEXT');
  return (
    <PvPageContent border iphoneXMargin>
      <PvWarning
        icon="bluetooth"
        text={`${t('LENEL__SCAN_WARNING_TEXT')} ${linkText}`}
        linkText={linkText}
        onPress={() => openSystemSettings()}
      />
      {isPoweredOn ? (
        <View style={gStyles.utils.flex1}>
          <DovraFlatlist
            title={t('LENEL__SCAN_SECTION_TITLE')}
            numColumns={3}
            columnWrapperStyle={{ paddingHorizontal: wx(8) }}
            data={readers}
            isLoading={isScanning !== false && readers.length === 0}
            empty={{
              title: t('LENEL__SCAN_SECTION_EMPTY_TITLE'),
              subtitle: t('LENEL__SCAN_SECTION_EMPTY_SUBTITLE'),
            }}
            renderItem={({ item }) => <ReaderCard reader={item} onPress={() => openDoor(item.serial_number)} />}
          />
        </View>
      ) : (
        <NoBluetooth />
      )}
    </PvPageContent>
  );
};
