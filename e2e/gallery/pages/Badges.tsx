import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { readDisplayName, StidAuthentificationState } from '~/screens/AccessControl';
import { PackIdCard } from '~/screens/PackId/components/PackIdCard';
import { HidCard } from '~/screens/SeosHid/components/HidCard';
import { PhoneNotices } from '~/screens/SeosHid/components/PhoneNotices';
import { BadgePage } from '~/screens/Stid/components/BadgePage';
import { Case } from './Case';

const cards = [
  { type: 1, idDisplayName: 'HEX: 0A1B \n DEC: 2587' },
  { type: 2, idDisplayName: 'Car park, second basement' },
  { type: 3, idDisplayName: 'HEX: 6A4A4D35 \n DEC: 1783254325' },
  { type: 3 },
];

const states = [
  { name: 'No card yet', cards: [] },
  { name: 'Cards are on their way', cards: [], isBusy: true },
  { name: 'Cards, and what went wrong', cards, error: 'This badge has expired. Please contact your administrator.' },
  { name: 'A door is being opened', cards, connectState: StidAuthentificationState.AUTHENTIFICATION_IN_PROGRESS },
  { name: 'It is open', cards, connectState: StidAuthentificationState.AUTHENTIFICATION_DONE },
  { name: 'It stays shut', cards, connectState: StidAuthentificationState.AUTHENTIFICATION_ERROR },
];

const longName = 'Conference centre, northern delivery entrance, second basement';
const packIdBadge = { badgeId: '1', displayValue: 'PK-0123456789', status: 'ACTIVE', zoneId: '01', type: 'BLE' };

const OtherMakers = () => (
  <>
    <Case name="HID: what the phone lacks, and its cards">
      <View style={styles.list}>
        <PhoneNotices hasLocation={false} hasBluetooth={false} isBluetoothOn hasNfc />
        <HidCard card={{ name: 'Mobile access card', label: 'No. 51755305', cardNumber: 1 }} />
        <HidCard card={{ name: longName, label: longName, cardNumber: 2 }} />
      </View>
    </Case>
    <Case name="PackID: out of reach, and near">
      <View style={styles.list}>
        <PackIdCard badge={{ ...packIdBadge, zoneName: longName }} signal={{ signalLevel: 0, buttonInRange: false }} />
        <PackIdCard badge={{ ...packIdBadge, zoneName: 'Garage' }} signal={{ signalLevel: 3, buttonInRange: true }} />
      </View>
    </Case>
  </>
);

const StidPages = () => {
  const prompt = useRef(null);
  return states.map(({ name, ...state }) => (
    <Case key={name} name={name}>
      <View style={styles.phone}>
        <BadgePage
          setButtons={() => undefined}
          isStarting={false}
          isBusy={false}
          isDownloading={false}
          connectState={StidAuthentificationState.INITIAL_STATE}
          readId={readDisplayName}
          refresh={() => undefined}
          prompt={prompt}
          {...state}
        />
      </View>
    </Case>
  ));
};

/** The phone as a badge, as it shows on iOS, where no browser goes. */
export const Badges = () => (
  <>
    <StidPages />
    <OtherMakers />
  </>
);

const styles = StyleSheet.create({ phone: { height: 480 }, list: { gap: 16 } });
