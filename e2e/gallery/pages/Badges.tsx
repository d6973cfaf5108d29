import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { readDisplayName, StidAuthentificationState } from '~/screens/AccessControl';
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

/** The phone as a badge, as it shows on iOS, where no browser goes. */
export const Badges = () => {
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

const styles = StyleSheet.create({ phone: { height: 480 } });
