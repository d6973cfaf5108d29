import { useEffect } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { PvPageContent } from '~/components/PvPageContent';
import { useLoadable } from '~/core/hooks';
import { popScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { wx } from '~/theme';
import { IncidentBubble } from '../components/incidentBubbles';
import { incidentOffers } from '../incidentService';
import { getBubbleData } from '../reporting/incidentFormHelpers';

interface EditBubbleProps extends Pick<ScreenProps, 'componentId' | 'setNavTitle'> {
  /** The building of the incident, whose own values are offered. */
  condoId: string;
  /** Offers priorities, or kinds of damage; zones without either. */
  isPriority?: boolean;
  isType?: boolean;
  current: string;
  navTitle: string;
  onSave: (id: string) => void;
}

const loadOptions = async ({ condoId, isPriority, isType }: EditBubbleProps) => {
  if (isPriority) return getBubbleData('incidentPriority', await incidentOffers.getPriorities(condoId));
  if (isType) return getBubbleData('incidentDetails', await incidentOffers.getDetails(condoId));
  return getBubbleData('incidentArea', await incidentOffers.getAreas(condoId));
};

/** Changes what an incident is filed under: its priority, its type or its zone. */
const ManagerIncidentEditBubble = (props: EditBubbleProps) => {
  const { componentId, setNavTitle, navTitle, current, onSave } = props;
  const options = useLoadable(() => loadOptions(props));
  useEffect(() => setNavTitle(navTitle), []);
  const save = (id: string) => {
    onSave(id);
    return popScreen(componentId);
  };
  return (
    <PvPageContent border>
      <Loaded from={options}>
        {(list) => (
          <ScrollView contentContainerStyle={styles.grid}>
            {list.map(({ _id, img, label }) => (
              <IncidentBubble
                key={_id}
                picture={img}
                title={label}
                selected={_id === current}
                onPress={() => save(_id)}
                style={styles.bubble}
              />
            ))}
          </ScrollView>
        )}
      </Loaded>
    </PvPageContent>
  );
};
export default ManagerIncidentEditBubble;

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', rowGap: wx(24), paddingVertical: wx(24) },
  bubble: { flex: 0, flexBasis: '33.33%' },
});
