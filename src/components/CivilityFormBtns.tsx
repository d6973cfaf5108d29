import { StyleSheet, View } from 'react-native';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { PvButton } from './PvButton';
import { PvSection } from './PvSection';
import { PvText } from './PvText';

export type Civility = 'm' | 'mme' | null;

const civilities: { label: string; value: Civility }[] = [
  { label: t('MISTER'), value: 'm' },
  { label: t('MRS'), value: 'mme' },
  { label: t('OTHER'), value: null },
];

interface CivilityFormBtnsProps {
  civility?: Civility;
  onSelect: (civility: Civility) => void;
}

export const CivilityFormBtns = ({ civility, onSelect }: CivilityFormBtnsProps) => (
  <PvSection paddingHorizontal paddingVertical>
    <PvText title={t('CIVILITE')} style={[gStyles.text.regular14, gStyles.mb8]} />
    <View style={styles.buttons}>
      {civilities.map(({ label, value }) => (
        <PvButton
          key={label}
          toggle
          selected={value === civility}
          title={label}
          onPress={() => onSelect(value)}
          style={styles.button}
        />
      ))}
    </View>
  </PvSection>
);

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: wx(16) },
  button: { flex: 1, borderRadius: wx(8) },
});
