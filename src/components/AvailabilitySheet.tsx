import { type ReactNode, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { capitalize } from '~/core/texts';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { BottomSheetComponent, type BottomSheetHandle } from './BottomSheetComponent';
import { PvButton } from './PvButton';
import { PvImage } from './PvImage';
import { PvText } from './PvText';

/** How a place stands at the time in question. */
export interface Availability {
  status?: 'available' | 'booked' | 'closed' | 'unavailable' | null;
  /** Who has booked it. */
  bookerName?: string | null;
  /** Somebody is there at this moment. */
  isOccupied?: boolean | null;
}

const looks = {
  available: { key: 'AVAILABLE', icon: 'tickGreen' },
  booked: { key: 'BOOKED', icon: 'closeCircleRed' },
  closed: { key: 'CLOSED', icon: 'closeCircleRed' },
  unavailable: { key: 'SLOT_UNAVAILABLE', icon: 'closeCircleFilledLight' },
} as const;

export const getAvailabilityLook = ({ status, bookerName, isOccupied }: Availability) => {
  const { key, icon } = looks[status ?? 'available'];
  if (status === 'booked') return { text: bookerName ? `${t('BOOKED_BY')} ${bookerName}` : t(key), icon };
  return isOccupied ? { text: t('OCCUPIED'), icon: looks.booked.icon } : { text: capitalize(t(key)), icon };
};

/** What was chosen among many, in a list or on a plan. */
export interface ChosenPlace {
  name?: string | null;
  /** Missing where nobody can be or book. */
  availability?: Availability;
  /** Beside the name: what makes it a favourite, say. */
  mark?: ReactNode;
  button?: { title: string; onPress: () => void };
}

interface AvailabilitySheetProps {
  /** Opens the sheet for as long as there is one. */
  place?: ChosenPlace;
  /** The menu bar lies below. */
  paddingBottom?: boolean;
}

/** Slides up to say whether a place is free, and leads on from there. */
export const AvailabilitySheet = ({ place, paddingBottom }: AvailabilitySheetProps) => {
  const sheet = useRef<BottomSheetHandle>(null);
  const latest = useRef(place);
  if (place) latest.current = place;
  const isOpen = Boolean(place);
  useEffect(() => {
    if (isOpen) sheet.current?.open();
    else sheet.current?.close();
  }, [isOpen]);

  // While the sheet slides away it still shows the place.
  const { name, availability, mark, button } = latest.current ?? {};
  const look = availability && getAvailabilityLook(availability);
  return (
    <BottomSheetComponent ref={sheet} paddingBottom={paddingBottom}>
      <View style={styles.head}>
        <PvText role="heading" title={name ?? ''} style={[gStyles.text.bold18, gStyles.utils.flex1]} />
        {mark}
      </View>
      <View style={styles.status}>
        {look && (
          <>
            <PvImage name={look.icon} size={wx(16)} />
            <PvText title={look.text} style={gStyles.text.regular14} />
          </>
        )}
      </View>
      {button && <PvButton title={button.title} onPress={button.onPress} />}
    </BottomSheetComponent>
  );
};

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: wx(16) },
  status: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(8),
    minHeight: wx(24),
    marginTop: wx(4),
    marginBottom: wx(16),
  },
});
