import { ScrollView, StyleSheet } from 'react-native';
import { matchesSearch } from '~/components/matchesSearch';
import { PvArrowContainer } from '~/components/PvArrowContainer';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvText } from '~/components/PvText';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { GymActivity } from './wellnessService';

interface TypesSelectorProps {
  /** What the activities' names hold. */
  query?: string;
  activities?: readonly GymActivity[];
  /** Chosen before: no other one is offered then. */
  activity?: GymActivity;
  onPress: (activity: GymActivity) => void;
}

/** Activities to choose one from. */
const TypesSelector = ({ query = '', activities = [], activity, onPress }: TypesSelectorProps) => {
  const chosen = activity?.['@id'];
  const found = activities.filter(
    (option) => matchesSearch(option.name, query) && (!chosen || option['@id'] === chosen),
  );
  if (query && found.length === 0) return <PvEmptyData title={t('NO_BREAK_RESULT')} />;
  return (
    <ScrollView>
      {found.map((option) => (
        <PvArrowContainer
          key={option['@id'] ?? option.name}
          paddingHorizontal={16}
          style={styles.row}
          onPress={() => onPress(option)}
        >
          <PvText title={option.name} style={gStyles.text.regular14} />
        </PvArrowContainer>
      ))}
    </ScrollView>
  );
};
export default TypesSelector;

const styles = StyleSheet.create({ row: { minHeight: wx(68), backgroundColor: color.background.white } });
