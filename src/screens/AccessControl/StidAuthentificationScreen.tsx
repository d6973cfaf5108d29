import { type ComponentProps, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { LiveView } from '~/components/LiveView';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { PvWarning } from '~/components/PvWarning';
import type { AccessCredential } from '~/platform/kits/stid';
import { nfc } from '~/platform/nfc';
import { openSystemSettings } from '~/platform/systemSettings';
import { color, gStyles, IS_IOS, wx } from '~/theme';
import { t } from '~/translations';
import { DoorStep } from './DoorStep';
import { StidAuthentificationState } from './enumerations';

const readPid = ({ pid = '' }: AccessCredential) => pid.replace(/\s/g, '');
/** For kits that describe their cards so. */
export const readDisplayName = ({ idDisplayName = '' }: AccessCredential) =>
  idDisplayName.replace('HEX: ', '').replace(' \n DEC: ', ':');

const { green, orange, brand } = color.customColor;
const typeColors: Readonly<Record<number, string>> = { 1: green, 2: orange, 3: brand, 4: brand };

const openings: Readonly<Record<number, ComponentProps<typeof DoorStep>>> = {
  [StidAuthentificationState.AUTHENTIFICATION_IN_PROGRESS]: { step: 'opening', title: 'MOBILE_ACCESS_OPENING' },
  [StidAuthentificationState.AUTHENTIFICATION_DONE]: { step: 'opened', title: 'MOBILE_ACCESS_OPENED' },
  [StidAuthentificationState.AUTHENTIFICATION_ERROR]: {
    step: 'failed',
    title: 'KEY_NOT_VALID_TITLE',
    subtitle: 'KEY_NOT_VALID_SUBTITLE',
  },
};

/** Reminds the user to leave on what readers find the phone by. */
const ConnectionReminder = () => {
  const [chip, setChip] = useState(IS_IOS ? { isSupported: false, isEnabled: false } : undefined);
  useEffect(() => {
    if (IS_IOS) return;
    const ask = async () => setChip({ isSupported: await nfc().isSupported(), isEnabled: await nfc().isEnabled() });
    ask().catch((error) => {
      console.warn('The phone doesn’t tell of its NFC', error);
      setChip({ isSupported: false, isEnabled: false });
    });
  }, []);
  if (!chip) return null;
  const connection = chip.isSupported ? 'NFC' : 'Bluetooth';
  return (
    <PvTouchable
      disabled={chip.isEnabled}
      onPress={() => (chip.isSupported ? nfc().openSettings() : openSystemSettings('bluetooth'))}
    >
      <PvWarning icon={chip.isSupported ? 'nfc' : 'bluetooth'} text={t('STID_BLUETOOTH', { connection })} />
    </PvTouchable>
  );
};

interface StidAuthentificationScreenProps {
  /** One of `StidAuthentificationState`. */
  connectState: number;
  mobileIdCards?: readonly AccessCredential[];
  /** How a card's number is read from what its kit says. */
  readId?: (card: AccessCredential) => string;
}

/** The phone as a badge: its cards, or the door that it opens. */
export const StidAuthentificationScreen = ({
  connectState,
  mobileIdCards = [],
  readId = readPid,
}: StidAuthentificationScreenProps) => {
  const opening = openings[connectState];
  if (opening) {
    return (
      <LiveView style={styles.opening}>
        <DoorStep {...opening} />
      </LiveView>
    );
  }
  return (
    <ScrollView contentContainerStyle={styles.cards}>
      <PvText title={t('NUMBER_VIRTUAL_ACCESS_CARDS', { count: mobileIdCards.length })} style={styles.grey} />
      <PvText bold title={t('NUMBER_VIRTUAL_ACCESS_CARDS_SUB_LABEL')} />
      <View style={styles.grid}>
        {mobileIdCards.map((card, index) => (
          <View key={`${readId(card)} ${index}`} style={styles.tile}>
            <View style={[styles.badge, { backgroundColor: typeColors[card.type] ?? green }]}>
              <PvImage name="lock" size={wx(24)} color={color.text.whiteText} />
            </View>
            <PvText numberOfLines={1} style={gStyles.text.bold12} title={`ID: #${readId(card)}`} />
          </View>
        ))}
      </View>
      <View style={gStyles.utils.flex1} />
      <ConnectionReminder />
    </ScrollView>
  );
};

const styles = StyleSheet.create({
  opening: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: wx(24) },
  grey: { color: color.text.secondary },
  cards: { flexGrow: 1, padding: wx(16), gap: wx(8) },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: wx(8), marginVertical: wx(8) },
  tile: {
    ...gStyles.utils.borderShadow,
    width: '31%',
    aspectRatio: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: wx(8),
    padding: wx(4),
    borderRadius: wx(8),
    backgroundColor: color.background.white,
  },
  badge: { width: wx(48), height: wx(48), borderRadius: wx(24), alignItems: 'center', justifyContent: 'center' },
});
