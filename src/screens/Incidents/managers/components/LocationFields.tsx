import { StyleSheet, View } from 'react-native';
import { PvManagerInput } from '~/components/PvManagerInput';
import { PvPicker } from '~/components/PvPicker';
import { color, wx } from '~/theme';
import { t } from '~/translations';
import type { Incident, IncidentPlace } from '../../incident';
import { SectionSpinner } from '../../reporting/components/ChoiceSection';
import { isUserZone } from '../../reporting/placeChoices';
import { changePlaces, type MainActionDraft, type MaintainedPlaces } from '../mainActionRules';

interface LocationFieldsProps {
  incident: Incident;
  draft: MainActionDraft;
  places: MaintainedPlaces;
  onChange: (changes: Partial<MainActionDraft>) => void;
}

/** Where it is: in the maintenance system's own floors and rooms if it takes care of the incident, else in words. */
export const LocationFields = ({ incident, draft, places, onChange }: LocationFieldsProps) => {
  const { info = {} } = incident;
  const { floors, rooms, isLoading } = places;
  const isOwnPlace = isUserZone(info.place);
  if (isLoading) return <SectionSpinner />;

  const renderPicker = (
    title: string,
    list: IncidentPlace[],
    chosen: Partial<IncidentPlace> | undefined,
    choose: (place?: IncidentPlace) => void,
  ) => (
    <View style={styles.picker}>
      <PvPicker
        closeOnSelect
        title={title}
        options={list.map(({ externalId = '', name = '' }) => ({ id: externalId, label: name }))}
        selected={chosen?.externalId}
        displayValue={chosen?.name}
        isEditable={!isOwnPlace}
        onValueChange={(id) => choose(list.find(({ externalId }) => externalId === id))}
      />
    </View>
  );
  const showsFixedFloor = isOwnPlace && floors !== undefined;
  return (
    <View>
      {info.floor &&
        floors &&
        renderPicker(t('FLOOR'), floors, draft.floor, (floor) =>
          onChange(changePlaces(draft, { floor, room: undefined })),
        )}
      {info.room && rooms ? (
        renderPicker(t('LOCATION'), rooms, draft.room, (room) =>
          onChange(changePlaces(draft, { floor: draft.floor, room })),
        )
      ) : (
        <PvManagerInput
          required
          label={t('LOCATION')}
          placeholder={t('INCIDENT__LOCATION_PH')}
          value={showsFixedFloor ? info.floor?.name : draft.location}
          isValid={showsFixedFloor || draft.location !== ''}
          isEditable={!showsFixedFloor}
          textStyle={showsFixedFloor && styles.fixed}
          onChangeText={(location) => onChange({ location })}
        />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  picker: { marginHorizontal: wx(-16), marginBottom: wx(16) }, // it brings the page's margin itself
  fixed: { backgroundColor: color.lightGray },
});
